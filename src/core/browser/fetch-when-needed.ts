import { effect, type Signal, signal } from '@angular/core';

/**
 * For a deferred block that is needed again and again: `@defer (when isFetched())`. A block asks for its code only once, and
 * stays empty ever after when that does not come. This asks each time. A new version takes the code away, so it can also be
 * asked for in a quiet moment, `soon` milliseconds after the page has begun; nobody hears when that fails.
 */
export function fetchWhenNeeded(
  isNeeded: () => unknown,
  fetch: () => Promise<unknown>,
  soon?: number,
): Signal<boolean> {
  const isFetched = signal(false);
  effect((onCleanup) => {
    if (isNeeded()) {
      void fetch().then(() => isFetched.set(true));
    } else if (soon) {
      const timer = setTimeout(() => void fetch().catch(() => undefined), soon);
      onCleanup(() => clearTimeout(timer));
    }
  });
  return isFetched;
}
