import { auditTime, BehaviorSubject, debounceTime, filter, finalize, lastValueFrom, takeUntil } from 'rxjs';
import { type ShowProgress, withUploadProgress } from '../../core/gateway/request-options';
import type { ZnApiService } from '../../core/gateway/zn-api.service';

/** Milliseconds in which nothing gets through: then a picture is given up. */
const LONGEST_PAUSE = 30_000;

/** Answers the address under which the back end keeps the picture, or null. Shows its progress once that takes a while. */
export function uploadImage(
  api: ZnApiService,
  image: Blob,
  name: string,
  showProgress: ShowProgress,
): Promise<string | null> {
  const body = new FormData();
  body.append('file', image, name);
  const progress = new BehaviorSubject(0);
  const shown = progress.pipe(auditTime(1000)).subscribe(showProgress);
  const options = withUploadProgress((percent) => progress.next(percent));
  const address$ = api.post<unknown>('/File', body, options).pipe(
    takeUntil(progress.pipe(debounceTime(LONGEST_PAUSE))),
    filter((address) => typeof address === 'string'),
    finalize(() => shown.unsubscribe()),
  );
  return lastValueFrom(address$).catch(() => null);
}
