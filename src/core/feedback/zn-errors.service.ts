import { Service } from '@angular/core';
import { Subject, type Observable } from 'rxjs';
import type { ApiErrorBody, ApiResponseError } from '../gateway/api-response';

/** Status, error and validation errors of a failed request, and whether the member need not hear of it again. */
export type HttpErrorReport = [
  status: number,
  error: ApiErrorBody['error'] | undefined,
  modelStateErrors: unknown,
  isKnown?: boolean,
];

/** Error code of a refused sign-in and the back end's description of it. */
export type TokenErrorReport = [error: string | undefined, description: string | undefined];

/** Carries failures from where they are noticed to the dialog that shows them. Nothing is replayed. */
@Service()
export class ZnErrorsService {
  private readonly genericErrors = new Subject<string>();
  private readonly tokenErrors = new Subject<TokenErrorReport>();
  private readonly httpErrors = new Subject<HttpErrorReport>();
  private readonly appErrors = new Subject<ApiResponseError[]>();

  getGenericError(): Observable<string> {
    return this.genericErrors.asObservable();
  }

  getTokenError(): Observable<TokenErrorReport> {
    return this.tokenErrors.asObservable();
  }

  getHttpError(): Observable<HttpErrorReport> {
    return this.httpErrors.asObservable();
  }

  getAppError(): Observable<ApiResponseError[]> {
    return this.appErrors.asObservable();
  }

  notifyGenericError(message: string): void {
    this.genericErrors.next(message);
  }

  notifyZnApiTokenError(error: string | undefined, description: string | undefined): void {
    this.tokenErrors.next([error, description]);
  }

  notifyZnApiResponseWrapperError(report: HttpErrorReport): void {
    this.httpErrors.next(report);
  }

  notifyZnResponseError(errors: ApiResponseError[]): void {
    this.appErrors.next(errors);
  }
}
