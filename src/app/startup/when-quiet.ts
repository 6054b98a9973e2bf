import { debounceTime, Observable, startWith, take } from 'rxjs';

/** In milliseconds: on a slow line the parts of a page arrive closer together than that. */
const PAUSE = 3000;

/** Tells when the page has fetched all it needs for now, so that what can wait does not hold it up. */
export const whenQuiet = (): Observable<unknown> =>
  new Observable((arrivals) => {
    const observer = new PerformanceObserver(() => arrivals.next(null));
    observer.observe({ type: 'resource' });
    return () => observer.disconnect();
  }).pipe(startWith(null), debounceTime(PAUSE), take(1));
