import { inject, Service } from '@angular/core';
import { type CanActivate, type GuardResult } from '@angular/router';
import { map, take, type Observable } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { injectErrorPage } from './error-page';

/** The administration opens once the platform's settings are known. */
@Service()
export class GeneralSettingsGuard implements CanActivate {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly errorPage = injectErrorPage();

  canActivate(): Observable<GuardResult> {
    return this.horizontalSettingsService.getGeneralSettings().pipe(
      take(1),
      orElse(null),
      map((settings) => Boolean(settings) || this.errorPage()),
    );
  }
}
