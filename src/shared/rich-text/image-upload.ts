import { BehaviorSubject, debounceTime, filter, lastValueFrom, takeUntil } from 'rxjs';
import { TOLD_BY_CALLER, withUploadProgress } from '../../core/gateway/request-options';
import type { ZnApiService } from '../../core/gateway/zn-api.service';

/** Milliseconds in which nothing gets through: then a picture is given up. */
const LONGEST_PAUSE = 30_000;

/** The editor tells that a picture could not be stored, and lets the writer go on. Why it is refused only the gateway knows. */
const TOLD_IN_EDITOR = [0, 408, 429, 500, 502, 503, 504];

/** Answers the address under which the back end keeps the picture, or null. */
export function uploadImage(api: ZnApiService, image: Blob, name: string): Promise<string | null> {
  const body = new FormData();
  body.append('file', image, name);
  const progress = new BehaviorSubject(0);
  const options = withUploadProgress((percent) => progress.next(percent));
  options.context!.set(TOLD_BY_CALLER, TOLD_IN_EDITOR);
  const address$ = api.post<unknown>('/File', body, options).pipe(
    takeUntil(progress.pipe(debounceTime(LONGEST_PAUSE))),
    filter((address) => typeof address === 'string'),
  );
  return lastValueFrom(address$).catch(() => null);
}
