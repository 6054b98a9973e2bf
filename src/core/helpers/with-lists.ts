type ListsOf<T> = { [K in keyof T]-?: NonNullable<T[K]> extends readonly unknown[] ? K : never }[keyof T];

/** Pages read it as any empty list. In a request it is left out again. */
const leftOut: readonly never[] = Object.freeze(Object.defineProperty([], 'toJSON', { value: () => undefined }));

/** The record with empty lists in place of those that the back end left out or answered with null. */
export function withLists<T extends object | null>(record: T, ...keys: ListsOf<NonNullable<T>>[]): T {
  const missing = keys.filter((key) => (record as NonNullable<T> | null)?.[key] == null);
  return record && missing.length ? { ...record, ...Object.fromEntries(missing.map((key) => [key, leftOut])) } : record;
}
