import type { ObservableInput } from 'rxjs';
import type { ApiResponse, ApiResponseContent } from './api-response';

type Refusal = ApiResponseContent<unknown>;

/**
 * A file can be refused with the status 200, in the envelope of all other answers. Nothing for a file that did arrive: it
 * may be JSON itself.
 */
export const refusalIn = (file: Blob): ObservableInput<Refusal | null> =>
  file.type.startsWith('application/json') ? readRefusal(file) : [null];

async function readRefusal(file: Blob): Promise<Refusal | null> {
  try {
    const { content } = JSON.parse(await file.text()) as ApiResponse<unknown>;
    return content.isSuccess === false ? content : null;
  } catch {
    return null;
  }
}
