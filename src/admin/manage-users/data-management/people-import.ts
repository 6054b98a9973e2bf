import { signal } from '@angular/core';
import { catchError, defaultIfEmpty, firstValueFrom, map, of, type Observable } from 'rxjs';
import { ApiErrorCode, ApiProcessCode, type ApiResponseContent } from '../../../core/gateway/api-response';

export type ImportEnd = 'done' | 'cancelled' | 'failed';

/**
 * The upload of a list of people, which the back end works through for as long as that takes. It takes one at a time,
 * whoever began it, and answers an upload when it is done with it.
 */
export class PeopleImport {
  readonly isRunning = signal(false);
  /** Empty for an upload that was begun elsewhere. */
  readonly fileName = signal('');

  constructor(private readonly sendCancel: () => Observable<unknown>) {}

  async run({ name }: File, upload$: Observable<unknown>): Promise<ImportEnd> {
    this.isRunning.set(true);
    this.fileName.set(name);
    let isAnotherRunning = false;
    const end = await firstValueFrom(
      upload$.pipe(
        map((code): ImportEnd => (code === ApiProcessCode.CancelProcess ? 'cancelled' : 'done')),
        catchError((failure: Partial<ApiResponseContent<unknown>> | undefined) => {
          isAnotherRunning = failure?.errors?.[0]?.code === ApiErrorCode.PrepopulatedListUploadIsInProgress;
          return of<ImportEnd>('failed');
        }),
        defaultIfEmpty<ImportEnd, ImportEnd>('failed'),
      ),
    );
    this.fileName.set('');
    this.isRunning.set(isAnotherRunning);
    return end;
  }

  /** An upload of this page ends with the answer to it. */
  cancel(): void {
    this.sendCancel().subscribe({
      next: () => this.isRunning.set(this.fileName() !== ''),
      // The gateway has told it, and the upload goes on.
      error: () => undefined,
    });
  }
}
