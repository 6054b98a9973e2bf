import type { Page } from '@playwright/test';

/**
 * Leaves out what a page would do after five seconds or more: do without a slow answer, fetch ahead what may be needed. A busy
 * machine may not have shown the page by then.
 */
export const withoutLateTimers = (page: Page): Promise<unknown> =>
  page.addInitScript(() => {
    for (const name of ['setTimeout', 'setInterval'] as const) {
      const start = window[name] as (run: TimerHandler, delay?: number) => number;
      Object.assign(window, { [name]: (run: TimerHandler, delay = 0) => (delay < 5000 ? start(run, delay) : 0) });
    }
  });
