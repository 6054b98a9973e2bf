import { from, type Observable, of } from 'rxjs';
import type { ApiResponse, ApiResponseContent } from './api-response';

/**
 * A file can be refused with the status 200, in the envelope of all other answers. Nothing for a file that did arrive: it
 * may be JSON itself.
 */
export function refusalIn(file: Blob): Observable<ApiResponseContent<unknown> | null> {
  return file.type.startsWith('application/json') ? from(readRefusal(file)) : of(null);
}

async function readRefusal(file: Blob): Promise<ApiResponseContent<unknown> | null> {
  try {
    const answer = JSON.parse(await file.text()) as Partial<ApiResponse<unknown>> | null;
    return answer?.content?.isSuccess === false ? answer.content : null;
  } catch {
    return null;
  }
}
