import { delay, fromEvent, merge, Observable, Subject, type Subscription, takeUntil } from 'rxjs';

/** In milliseconds, for what still comes in above a place that is there. */
const TIME_TO_SETTLE = 500;

/** Whatever the member does goes before the place. */
const takeovers = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/**
 * Scrolls a page to where it was left. Its lists may be on their way: it follows them as they grow, until `left$`.
 * Answers what ends once the page is there, or the member has gone on.
 */
export function goBackTo(top: number, window: Window, left$: Observable<unknown>): Subscription {
  const arrived = new Subject<void>();
  const growth$ = new Observable<void>((subscriber) => {
    const observer = new ResizeObserver(() => subscriber.next());
    observer.observe(window.document.body);
    return () => observer.disconnect();
  });
  return growth$
    .pipe(
      takeUntil(merge(left$, arrived.pipe(delay(TIME_TO_SETTLE)), ...takeovers.map((name) => fromEvent(window, name)))),
    )
    .subscribe(() => {
      window.scrollTo({ top, behavior: 'instant' });
      // Browsers round it.
      if (window.scrollY > top - 1) {
        arrived.next();
      }
    });
}
