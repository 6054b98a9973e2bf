/** Waits until a check holds. The limit only ends a test that would never get there: machines may be busy. */
export const eventually = <T>(check: () => T | Promise<T>): Promise<T> => vi.waitFor(check, { timeout: 20_000 });
