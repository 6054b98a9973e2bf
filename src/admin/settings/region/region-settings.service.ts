import { inject, Service } from '@angular/core';
import { catchError, throwError, type Observable } from 'rxjs';
import { inTime } from '../../../core/gateway/request-options';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import type { PlatformLanguage } from '../../../core/translations/platform-language';

/** The languages of the platform and the file with its texts. */
@Service()
export class RegionSettingsService {
  private readonly znApiService = inject(ZnApiService);

  /** This request and all later ones speak the new language, unless it is refused. */
  setDefaultLanguage(languageId: number): Observable<unknown> {
    const former = this.znApiService.hdrSharedLanguageId;
    this.znApiService.hdrSharedLanguageId = languageId;
    return this.znApiService.put(`/RegionSettings/SetDefaultLanguage/${languageId}`, null, inTime).pipe(
      catchError((error: unknown) => {
        this.znApiService.hdrSharedLanguageId = former;
        return throwError(() => error);
      }),
    );
  }

  /** Takes every language but the default one, shown or not. */
  updateShownLanguages(languages: readonly PlatformLanguage[]): Observable<unknown> {
    return this.znApiService.post('/RegionSettings/UpdateShownLanguages/', languages, inTime);
  }

  uploadTranslations(file: File): Observable<unknown> {
    return this.znApiService.uploadFile('/Translation/Upload', file);
  }
}
