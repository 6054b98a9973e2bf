import { AsyncSubject, catchError, from, map, type Observable, of, switchMap } from 'rxjs';

/** How long an answer waits for the page that needs it, in milliseconds. */
const FRESHNESS = 10_000;

interface AnswerAhead {
  body: unknown;
  arrivedAt: number;
}

declare global {
  interface Window {
    /** What the host page has asked for in a member's name already, by the same keys. */
    earlyAnswers?: Readonly<Record<string, Promise<AnswerAhead>>>;
  }
}

/**
 * Answers to what the first page is sure to ask for, requested while that page is still on its way. The first to ask
 * gets the answer; everybody after that, and everybody after a failure, reaches the back end as ever.
 */
export class AnswersAhead {
  /** The host page has asked for some before there was a client. */
  private readonly answers = new Map<string, Observable<AnswerAhead>>(
    Object.entries(globalThis.window?.earlyAnswers ?? {}).map(([key, answer]) => [key, from(answer)]),
  );

  /** Sends the request, unless its answer waits already. */
  add(key: string, request$: Observable<unknown>): void {
    if (this.answers.has(key)) {
      return;
    }
    const answer$ = new AsyncSubject<AnswerAhead>();
    request$.pipe(map((body) => ({ body, arrivedAt: Date.now() }))).subscribe(answer$);
    this.answers.set(key, answer$);
  }

  /** The waiting answer, or that of the request. */
  takeOr<T>(key: string, request$: Observable<T>): Observable<T> {
    const held$ = this.answers.get(key);
    this.answers.delete(key);
    return held$
      ? held$.pipe(
          catchError(() => of(null)),
          switchMap((held) => (held && Date.now() < held.arrivedAt + FRESHNESS ? of(held.body as T) : request$)),
        )
      : request$;
  }
}
