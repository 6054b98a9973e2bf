import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { catchError, EMPTY } from 'rxjs';
import { deploymentSettings } from '../../core/environment/deployment-settings';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { RtlDirective } from '../../shared/directives/rtl.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** How to reach the people behind the community. */
@Component({
  selector: 'zn-footer',
  imports: [MatIcon, RouterLink, RtlDirective, TranslatePipe],
  templateUrl: './footer.component.html',
  styleUrl: './footer.component.scss',
})
export class FooterComponent {
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);

  protected readonly maker = deploymentSettings;
  protected readonly currentYear = new Date().getUTCFullYear();
  protected readonly siteSettings = this.horizontalSettingsService.horizontalSettings;
  protected readonly features = toSignal(
    inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(catchError(() => EMPTY)),
  );

  constructor() {
    this.horizontalSettingsService.getGeneralSettings().subscribe({ error: failureIsTold });
  }

  protected mapAddress(place: string): string {
    return `${this.maker.mapsSearchUrl}?q=${encodeURIComponent(place)}`;
  }
}
