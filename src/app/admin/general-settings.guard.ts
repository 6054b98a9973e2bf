import { inject, Service } from '@angular/core';
import { type CanActivate, type GuardResult } from '@angular/router';
import { map, take, type Observable } from 'rxjs';
import { injectStay } from '../../core/guards/stay';
import { orElse } from '../../core/helpers/or-else';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';

/** The administration opens once the platform's settings are known. */
@Service()
export class GeneralSettingsGuard implements CanActivate {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly stay = injectStay();

  canActivate(): Observable<GuardResult> {
    return this.horizontalSettingsService.getGeneralSettings().pipe(
      take(1),
      orElse(null),
      map((settings) => Boolean(settings) || this.stay()),
    );
  }
}
