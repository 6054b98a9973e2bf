import { inject, Service } from '@angular/core';
import { filter, of, tap, type Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import type { SsoSettings } from './sso-settings';

export interface SsoEnabledSettings {
  isEnabled: boolean;
  isOpenIdEnabled: boolean;
  isSaml2Enabled: boolean;
}

/** The platform's single-sign-on switches and settings. */
@Service()
export class SsoService {
  private readonly znApiService = inject(ZnApiService);
  private enabledSettings?: SsoEnabledSettings;

  /** Ends without a value where none came. */
  getEnabledSettings(): Observable<SsoEnabledSettings> {
    if (this.enabledSettings) {
      return of(this.enabledSettings);
    }
    return this.znApiService.get<SsoEnabledSettings | null>('/sso/isenabled').pipe(
      filter(Boolean),
      tap((settings) => (this.enabledSettings = settings)),
    );
  }

  getSettings(): Observable<SsoSettings> {
    return this.znApiService.get('/sso/settings');
  }

  /** Which of the addresses is set decides where the settings are saved. */
  saveSettings(settings: SsoSettings): Observable<SsoSettings> {
    return this.znApiService.post(`/sso/settings${saveSuffix(settings)}`, settings);
  }
}

function saveSuffix({ metadataLocation, openIdAuthority, idpSsoServiceUrl }: SsoSettings): string {
  if (metadataLocation) {
    return '/metadata';
  }
  if (openIdAuthority) {
    return '/open-id';
  }
  return idpSsoServiceUrl ? '' : '/login-options';
}
