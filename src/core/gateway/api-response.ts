/** Code of an error that the back end answers inside an envelope. */
export enum ApiErrorCode {
  /** The gateway's own: such a file is not sent. Back ends use 0 for a code that was never set. */
  EmptyFile = -1,
  GenericError = 100,
  GenericSqlError = 101,
  DuplicatedKey = 102,
  UnsupportedFileType = 103,
  PrepopulatedListUploadIsInProgress = 104,
}

/** Answer code of a long-running process. */
export enum ApiProcessCode {
  CancelProcess = 200,
}

export interface ApiResponseError {
  code: ApiErrorCode;
  message: string;
  description?: string;
}

export interface ApiResponseContent<T> {
  isSuccess: boolean;
  data: T;
  errors: ApiResponseError[];
}

/** The envelope around every answer of the back end. */
export interface ApiResponse<T> {
  content: ApiResponseContent<T>;
}

/** Body of a failed answer. The status counts here, not in the HTTP status line. */
export interface ApiErrorBody {
  httpStatusCode?: number;
  error?: { message?: string; exceptionMessage?: string; stackTrace?: string };
  modelStateErrors?: unknown;
  /** The server's message when it turns away too many requests. */
  content?: string;
}
