/*
 * Brings together two reads, the stored sign-in settings and the kinds of single sign-on that are
 * enabled, and shows the cards that edit them. The settings travel through the store: load()
 * dispatches an action, an effect fetches, and the reducer fills the signals read here. The
 * enabled kinds come straight from the service. When either read fails, the failure and its retry
 * take the page; until both have arrived, an empty card holds the place.
 */
import { Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { SsoService } from '../../../../core/navigation/sso.service';
import { LoadFailureComponent } from '../../../../shared/widgets/load-failure.component';
import { AuthenticationSettingsActions } from './authentication-settings.actions';
import { selectHasLoadFailed, selectSsoSettings } from './authentication-settings.state';
import { LoginOptionsComponent } from './login-options.component';
import { OpenIdConfigurationComponent } from './openid-configuration.component';
import { SsoButtonCaptionComponent } from './sso-button-caption.component';
import { SsoConfigurationComponent } from './sso-configuration.component';

/** The ways to sign in; where the platform has single sign-on, also its identity provider and button. */
@Component({
  selector: 'authentication-settings',
  imports: [
    LoadFailureComponent,
    LoginOptionsComponent,
    OpenIdConfigurationComponent,
    SsoButtonCaptionComponent,
    SsoConfigurationComponent,
  ],
  template: `
    @let settings = ssoSettings();
    @let enabled = ssoEnabledSettings.hasValue() ? ssoEnabledSettings.value() : null;
    @if (hasLoadFailed() || ssoEnabledSettings.status() === 'error') {
      <div class="card">
        <zn-load-failure (retry)="load()" />
      </div>
    } @else if (!settings || !enabled) {
      <div class="card bone"></div>
    } @else {
      <login-options [settings]="settings" [ssoEnabledSettings]="enabled" />
      @if (enabled.isEnabled) {
        @if (enabled.isSaml2Enabled) {
          <sso-configuration [settings]="settings" />
        }
        @if (enabled.isOpenIdEnabled) {
          <openid-configuration [settings]="settings" />
        }
        <sso-button-caption [settings]="settings" [ssoEnabledSettings]="enabled" />
      }
    }
  `,
  styles: `
    .bone {
      block-size: 360px;
    }
  `,
  host: { class: 'stack' },
})
export class AuthenticationSettingsComponent {
  private readonly store = inject(Store);
  private readonly ssoService = inject(SsoService);

  /**
   * Null until a load has succeeded, and null again as soon as the next one starts.
   */
  protected readonly ssoSettings = this.store.selectSignal(selectSsoSettings);
  protected readonly hasLoadFailed = this.store.selectSignal(selectHasLoadFailed);
  /**
   * The template asks hasValue() first, because value() throws while the resource is in error.
   */
  protected readonly ssoEnabledSettings = rxResource({ stream: () => this.ssoService.getEnabledSettings() });

  constructor() {
    this.load();
  }

  protected load(): void {
    // This also empties the store, so settings kept from an earlier visit are not shown while new
    // ones are on their way.
    this.store.dispatch(AuthenticationSettingsActions.loadSSOSettings());
    // The resource makes its first read by itself; this call is what repeats it on a retry.
    this.ssoEnabledSettings.reload();
  }
}
