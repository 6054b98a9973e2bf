/*
 * The errorType tells which shape `error` has, so a switch on it narrows the type: one text for
 * generic and token errors, a list for AppError, a report for HttpError.
 */
import type { ApiResponseError } from '../../core/gateway/api-response';
import type { HttpErrorReport } from '../../core/feedback/zn-errors.service';

export enum ErrorDialogType {
  GenericError = 0,
  TokenError = 1,
  AppError = 2,
  HttpError = 3,
}

/** A failure as the error dialog shows it. */
export type DialogError =
  | { errorType: ErrorDialogType.GenericError; error: string }
  | { errorType: ErrorDialogType.TokenError; error: string; isEmailUnconfirmed: boolean }
  | { errorType: ErrorDialogType.AppError; error: ApiResponseError[] }
  | { errorType: ErrorDialogType.HttpError; error: HttpErrorReport };
