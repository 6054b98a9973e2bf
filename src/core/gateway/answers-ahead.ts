import { AsyncSubject, catchError, type Observable } from 'rxjs';

/** How long an answer waits for the page that needs it, in milliseconds. */
const FRESHNESS = 10_000;

/**
 * Answers to what the first page is sure to ask for, requested while that page is still on its way. The first to ask
 * gets the answer; everybody after that, and everybody after a failure, reaches the back end as ever.
 */
export class AnswersAhead {
  private readonly answers = new Map<string, { answer$: Observable<unknown>; staleAt: number }>();

  add(key: string, request$: Observable<unknown>): void {
    const answer$ = new AsyncSubject<unknown>();
    request$.subscribe(answer$);
    this.answers.set(key, { answer$, staleAt: Date.now() + FRESHNESS });
  }

  /** The waiting answer, or that of the request. */
  takeOr<T>(key: string, request$: Observable<T>): Observable<T> {
    const held = this.answers.get(key);
    this.answers.delete(key);
    return held && Date.now() < held.staleAt
      ? (held.answer$ as Observable<T>).pipe(catchError(() => request$))
      : request$;
  }
}
