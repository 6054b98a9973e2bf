import { HttpClient, type HttpErrorResponse, type HttpResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { catchError, map, of, type Observable } from 'rxjs';
import type { ApiErrorBody } from './api-response';
import type { RequestOptions } from './request-options';
import { ZnApiService } from './zn-api.service';

export interface RestAnswer<T> {
  statusCode: number;
  data?: T;
  error?: string;
}

/** The gateway's plain twin for callers that want the status and must never fail: no answer is unwrapped or reported. */
@Service()
export class RestApiService {
  private readonly http = inject(HttpClient);
  private readonly znApiService = inject(ZnApiService);

  get<T>(path: string, options?: RequestOptions): Observable<RestAnswer<T>> {
    return this.request<T>('GET', path, undefined, options);
  }

  post<T>(path: string, body: unknown, options?: RequestOptions): Observable<RestAnswer<T>> {
    return this.request<T>('POST', path, body, options);
  }

  /** The gateway tells of a failure. */
  download(path: string, body?: unknown): Observable<Blob | null> {
    const file = body ? this.znApiService.downloadFileWithPost(path, body) : this.znApiService.downloadFile(path);
    return file.pipe(catchError(() => of(null)));
  }

  getSchoolName(): string {
    return this.znApiService.schoolName;
  }

  private request<T>(method: string, path: string, body: unknown, options?: RequestOptions): Observable<RestAnswer<T>> {
    return this.znApiService
      .inOwnName(() =>
        this.http.request<T>(method, this.znApiService.getServerUrl(path), {
          ...this.znApiService.getRequestOptions(options),
          body,
          observe: 'response',
        }),
      )
      .pipe(
        map(({ body: data, status }: HttpResponse<T>) => ({ data: data as T, statusCode: status })),
        catchError(({ status, statusText, error }: HttpErrorResponse) =>
          of({ statusCode: status, error: error ? messageOf(error as ApiErrorBody | Error) : statusText }),
        ),
      );
  }
}

/**
 * The back end puts its message into an `error` object; other servers answer it at the top. Where no server answered
 * there is none: what the browser says of it is no text for people.
 */
function messageOf(body: (ApiErrorBody & ApiErrorBody['error']) | Error): string | undefined {
  if (body instanceof Error) {
    return undefined;
  }
  const error = body.error ?? body;
  return error.exceptionMessage || error.message;
}
