import { inject } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import type { ApiErrorBody } from '../gateway/api-response';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';

/**
 * The reading that a save begins with is part of it: whoever saves hears that it failed, also where the gateway keeps that
 * to itself, or that somebody has deleted the record.
 */
export function injectReadBeforeSaving(): <T>(record$: Observable<T | null | undefined>) => Observable<T> {
  const errors = inject(ZnErrorsService);
  const gateway = inject(ZnApiService);
  const languageService = inject(LanguageService);
  return (record$) =>
    record$.pipe(
      tap({
        error: (failure: ApiErrorBody) => {
          if (gateway.isOwnTrouble(failure)) {
            errors.notifyZnResponseError([]);
          }
        },
      }),
      map((record) => {
        if (record == null) {
          const message = languageService.translate('deletedMeanwhile');
          errors.notifyGenericError(message);
          throw new Error(message);
        }
        return record;
      }),
    );
}
