import type { HttpErrorResponse } from '@angular/common/http';
import type { ObservableInput } from 'rxjs';
import type { ApiErrorBody, ApiResponse, ApiResponseContent } from './api-response';

type Refusal = ApiResponseContent<unknown>;

/**
 * A file can be refused with the status 200, in the envelope of all other answers. Nothing for a file that did arrive: it
 * may be JSON itself.
 */
export const refusalIn = (file: Blob): ObservableInput<Refusal | null> =>
  isJson(file)
    ? read<ApiResponse<unknown>>(file).then((answer) => (answer?.content?.isSuccess === false ? answer.content : null))
    : [null];

/**
 * Why a file did not come: the back end's answer arrives as a file, too. Nothing where it does not say, an empty body where
 * no server has answered.
 */
export const errorIn = ({ status, error }: HttpErrorResponse): ObservableInput<ApiErrorBody | null> =>
  error instanceof Blob && isJson(error)
    ? read<ApiErrorBody>(error).then((body) => (body?.httpStatusCode ? body : null))
    : [status ? null : {}];

const isJson = ({ type }: Blob): boolean => type.startsWith('application/json');

async function read<T>(file: Blob): Promise<Partial<T> | null> {
  try {
    return JSON.parse(await file.text()) as Partial<T> | null;
  } catch {
    return null;
  }
}
