import { HttpContext, HttpContextToken, type HttpHeaders, type HttpParams } from '@angular/common/http';
import { PATIENCE } from './patience';

/**
 * Statuses of a failed answer that the caller tells the member of; the gateway then says nothing. Refusals that come with
 * the status 200 are among them.
 */
export const TOLD_BY_CALLER = new HttpContextToken<readonly number[]>(() => []);

export function isToldByCaller(status: number, options?: RequestOptions): boolean {
  // That the session has ended is told wherever the member is.
  const isElsewhere = status !== 401 && options?.isToldByCaller?.();
  return isElsewhere || (options?.context?.get(TOLD_BY_CALLER).includes(status) ?? false);
}

/**
 * For what nobody has asked for: a line that is cut, or a server that is away, is no news then. That the session has ended
 * is told once.
 */
export const quietly: RequestOptions = {
  context: new HttpContext().set(TOLD_BY_CALLER, [0, 200, 408, 429, 500, 502, 503, 504]),
};

export const FALSE_IS_AN_ANSWER = new HttpContextToken<boolean>(() => false);

/**
 * The gateway takes `false` in answer to a write for a refusal. This is for writes where it says something else, and where
 * the caller tells it in words of its own.
 */
export const falseIsAnAnswer: RequestOptions = { context: new HttpContext().set(FALSE_IS_AN_ANSWER, true) };

/**
 * For requests that an empty answer refuses, too. It goes together with the other options:
 * `{ ...withUploadProgress(show), ...emptyRefuses }`.
 */
export const emptyRefuses: RequestOptions = { emptyRefuses: true };

/** For a GET that a button sends: whoever has pressed it hears of the server's own trouble, as after a write. */
export const askedFor: RequestOptions = { isAskedFor: true };

/** For what a button waits for: without an answer in time it has failed, and the member hears of it. */
export const inTime: RequestOptions = { timeout: PATIENCE };

export type ShowProgress = (percent: number) => void;

export const UPLOAD_PROGRESS = new HttpContextToken<ShowProgress | null>(() => null);

/** For a request whose body takes a while: `showProgress` hears how much of it has been sent, in percent. */
export const withUploadProgress = (showProgress: ShowProgress): RequestOptions => ({
  context: new HttpContext().set(UPLOAD_PROGRESS, showProgress),
});

/** What a caller may add to a request. Bodies are always answered as such, never whole responses. */
export interface RequestOptions {
  headers?: HttpHeaders;
  params?: HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  responseType?: 'json';
  context?: HttpContext;
  /** Asked once the request has failed: whether the caller tells the member of it, who may be elsewhere by then. */
  isToldByCaller?: () => boolean;
  isAskedFor?: boolean;
  /** Nothing, `false`, an empty text or a number that is not above 0 says that nothing was changed. */
  emptyRefuses?: boolean;
  /** The request goes on after the page has closed. */
  keepalive?: boolean;
  /** Milliseconds after which the request has failed. */
  timeout?: number;
}
