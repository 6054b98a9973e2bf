import type { HttpContext, HttpHeaders, HttpParams } from '@angular/common/http';

/** What a caller may add to a request. Bodies are always answered as such, never whole responses. */
export interface RequestOptions {
  headers?: HttpHeaders;
  params?: HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  responseType?: 'json';
  context?: HttpContext;
}
