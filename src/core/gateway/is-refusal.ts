import type { ApiErrorBody } from './api-response';

/** Whether the back end turned the member away. Otherwise it was out of reach, out of order or too busy. */
export function isRefusal({ httpStatusCode = 0 }: ApiErrorBody): boolean {
  return httpStatusCode >= 400 && httpStatusCode < 500 && httpStatusCode !== 429;
}
