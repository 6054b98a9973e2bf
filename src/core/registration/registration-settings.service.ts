import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';

/** The platform's own terms beside the usual ones, in one language. */
export interface RegistrationTerms {
  id: number;
  sharedLanguageId: number;
  text: string;
}

/** The platform's own terms that new members agree to. */
@Service()
export class RegistrationSettingsService {
  private readonly znApiService = inject(ZnApiService);

  getRegistrationSettings(): Observable<RegistrationTerms[]> {
    return this.znApiService
      .get<RegistrationTerms[] | null>('/RegistrationSettings/GetSettings')
      .pipe(map((terms) => terms ?? []));
  }

  mergeRegistrationSettings({ id, ...terms }: RegistrationTerms): Observable<unknown> {
    return this.znApiService.post('/RegistrationSettings/MergeSettings', { Id: id, ...terms });
  }
}
