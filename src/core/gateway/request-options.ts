import { HttpContextToken, type HttpContext, type HttpHeaders, type HttpParams } from '@angular/common/http';

/** Statuses of a failed answer that the caller tells the member of; the gateway then says nothing. */
export const TOLD_BY_CALLER = new HttpContextToken<readonly number[]>(() => []);

/** Hears how much of the body has been sent, in percent: `{ context: new HttpContext().set(UPLOAD_PROGRESS, …) }`. */
export const UPLOAD_PROGRESS = new HttpContextToken<((percent: number) => void) | null>(() => null);

/** What a caller may add to a request. Bodies are always answered as such, never whole responses. */
export interface RequestOptions {
  headers?: HttpHeaders;
  params?: HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  responseType?: 'json';
  context?: HttpContext;
  /** The request goes on after the page has closed. */
  keepalive?: boolean;
}
