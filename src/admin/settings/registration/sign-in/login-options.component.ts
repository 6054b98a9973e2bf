/*
 * Shows the stored sign-in options as switches and saves a flip as soon as it is made. A flip is
 * first kept in a local signal laid over the settings, then handed to the saver. When no save is
 * left, the local signal is emptied and the switches follow the settings from the store again.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import type { SsoSettings } from '../../../../core/navigation/sso-settings';
import type { SsoEnabledSettings } from '../../../../core/navigation/sso.service';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { SsoSettingsSaver } from './sso-settings-saver.service';

type LoginOption =
  | 'emailLoginEnabled'
  | 'linkedinLoginEnabled'
  | 'googleLoginEnabled'
  | 'facebookLoginEnabled'
  | 'appleLoginEnabled'
  | 'saml2Enabled'
  | 'openIdLoginEnabled';

/**
 * The two single-sign-on flags are left out, because they share one switch of their own below
 * these.
 */
const providers: readonly [option: LoginOption, label: string][] = [
  ['emailLoginEnabled', 'email'],
  ['linkedinLoginEnabled', 'linkedIn'],
  ['googleLoginEnabled', 'google'],
  ['facebookLoginEnabled', 'facebook'],
  ['appleLoginEnabled', 'apple'],
];

/** Without an address the identity provider's settings stay as they are. */
const withoutAddresses = { idpSsoServiceUrl: '', metadataLocation: '', openIdAuthority: '' };

/** A switch for each way to sign in. Each saves at once and goes back when it was refused. */
@Component({
  selector: 'login-options',
  imports: [TranslatePipe],
  template: `
    <div class="card-head">
      <h2>{{ 'registrationSettingsDescription' | translate }}</h2>
    </div>
    @for (provider of providers; track provider[0]) {
      <label class="switch">
        <span class="strong">{{ provider[1] | translate }}</span>
        <input
          #toggle
          type="checkbox"
          role="switch"
          [checked]="shown()[provider[0]]"
          (change)="switch(provider[0], toggle.checked)"
        />
      </label>
    }
    <label class="switch">
      <span>
        <span class="strong">{{ 'singleSignOn' | translate }}</span>
        @if (!settings().canActivateSingleSignOn) {
          <br />
          <span class="small soft">{{ 'singleSignOnIsLocked' | translate }}</span>
        }
      </span>
      <input
        #toggle
        type="checkbox"
        role="switch"
        [checked]="isSingleSignOnOn()"
        [disabled]="!settings().canActivateSingleSignOn"
        (change)="switch(singleSignOn(), toggle.checked)"
      />
    </label>
  `,
  host: { class: 'card' },
})
export class LoginOptionsComponent {
  private readonly saver = inject(SsoSettingsSaver);

  readonly settings = input.required<SsoSettings>();
  readonly ssoEnabledSettings = input.required<SsoEnabledSettings>();

  protected readonly providers = providers;
  /** What was switched and is not saved yet. */
  private readonly changes = signal<Partial<Record<LoginOption, boolean>>>({});
  /**
   * The later spread wins: with google stored as false and just switched to true, the switch shows
   * true.
   */
  protected readonly shown = computed(() => ({ ...this.settings(), ...this.changes() }));
  /**
   * The flag that the single-sign-on switch writes. SAML2 goes first when both kinds are enabled.
   */
  protected readonly singleSignOn = computed(() =>
    this.ssoEnabledSettings().isSaml2Enabled ? 'saml2Enabled' : 'openIdLoginEnabled',
  );
  /**
   * A stored flag counts only while its kind is enabled: openIdLoginEnabled true with
   * isOpenIdEnabled false shows as off.
   */
  protected readonly isSingleSignOnOn = computed(() => {
    const { isSaml2Enabled, isOpenIdEnabled } = this.ssoEnabledSettings();
    const { saml2Enabled, openIdLoginEnabled } = this.shown();
    return Boolean((saml2Enabled && isSaml2Enabled) || (openIdLoginEnabled && isOpenIdEnabled));
  });

  protected async switch(option: LoginOption, isOn: boolean): Promise<void> {
    // Must come before the save. Angular writes a bound property only when its value changes, so a
    // refused flip returns to off because the binding went from false to true and back. Without
    // this step it would have stayed false throughout, leaving the box checked.
    this.changes.update((changes) => ({ ...changes, [option]: isOn }));
    // Starts from what is stored, not from what is shown, so other flips still pending are not
    // slipped in. The option comes last to win over the stored value.
    await this.saver.save((stored) => ({ ...stored, ...withoutAddresses, [option]: isOn }));
    // While another flip is being saved the local ones stay, so that switches do not jump back in
    // between.
    if (!this.saver.isSaving()) {
      this.changes.set({});
    }
  }
}
