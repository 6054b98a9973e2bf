/*
 * Decides from the first settings answer alone. A stream that ends without a value becomes null
 * and so takes the same path as missing settings, while a failed request is caught and turned into
 * an ordinary guard result, because an uncaught error would make the navigation itself fail.
 */
import { inject, Service } from '@angular/core';
import { type CanActivate, type GuardResult } from '@angular/router';
import { catchError, defaultIfEmpty, map, of, take, type Observable } from 'rxjs';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { injectStay } from '../../core/guards/stay';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';

/** The administration opens once the platform's settings are known. */
@Service()
export class GeneralSettingsGuard implements CanActivate {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly stay = injectStay();

  canActivate(): Observable<GuardResult> {
    return this.horizontalSettingsService.getGeneralSettings().pipe(
      take(1),
      defaultIfEmpty(null),
      map((settings) => Boolean(settings) || this.stay()),
      catchError((failure: ApiErrorBody) => of(this.stay(failure))),
    );
  }
}
