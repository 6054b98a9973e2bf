/*
 * Edits the OpenID Connect provider in a form that follows the stored settings as long as nobody
 * has typed in it. On save, the form's values, the values it started from and what is stored by
 * then are merged, and the saver sends the result. The field `known` holds that starting point and
 * has to move together with the form, on filling and after a successful save.
 */
import { Component, effect, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import type { SsoSettings } from '../../../../core/navigation/sso-settings';
import { changesOver } from '../../../../core/saving/changes-over';
import { settle } from '../../../../core/saving/settle';
import { UrlValidators } from '../../../../core/validators/url-validators';
import { FieldErrorPipe } from '../../../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { SsoSettingsSaver } from './sso-settings-saver.service';

/** The identity provider for OpenID Connect. */
@Component({
  selector: 'openid-configuration',
  imports: [FORM_FIELD, FieldErrorPipe, MatIcon, MatInput, ReactiveFormsModule, TranslatePipe],
  templateUrl: './openid-configuration.component.html',
  host: { class: 'card' },
})
export class OpenIdConfigurationComponent {
  private readonly saver = inject(SsoSettingsSaver);

  readonly settings = input.required<SsoSettings>();

  /**
   * True during saves from the other sign-in cards too, as they use the same saver.
   */
  protected readonly isSaving = this.saver.isSaving;
  protected readonly form = new FormGroup({
    openIdAuthority: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, UrlValidators.urlValidator],
    }),
    openIdClientId: new FormControl('', { nonNullable: true, validators: Validators.required }),
    openIdClientSecret: new FormControl('', { nonNullable: true }),
    openIdErrorRedirectUrl: new FormControl('', { nonNullable: true, validators: UrlValidators.urlValidator }),
    openIdSubjectIdentifierAttributeName: new FormControl('', { nonNullable: true }),
    openIdUsePkce: new FormControl(false, { nonNullable: true }),
  });
  /** What the form was filled with, or saved as last. */
  private known = this.form.getRawValue();

  constructor() {
    // What is being typed stays when other sign-in settings are saved meanwhile.
    effect(() => {
      // Read outside the condition, so the effect depends on the settings even while the form is
      // dirty. The form's pristine flag is no signal and does not rerun it.
      const provider = providerOf(this.settings());
      if (this.form.pristine) {
        this.form.reset(provider);
        // For a dirty form the old starting point stays as well, since the typed values were edits
        // of that one.
        this.known = provider;
      }
    });
    protectChanges(() => this.form.dirty);
  }

  /** Whoever signs in with OpenID Connect does not sign in with SAML2. */
  protected async save(): Promise<void> {
    // Shows the errors of required fields that were never visited.
    this.form.markAllAsTouched();
    if (this.form.invalid || this.isSaving()) {
      return;
    }
    // Both are taken before the wait: a successful save changes the settings, whereupon the effect
    // may replace the starting point, and the user may go on typing.
    const { known } = this;
    const sent = this.form.getRawValue();
    // The fields are listed one by one instead of spreading the stored settings, so SAML2
    // addresses are not sent along. The OpenID Connect flag keeps its stored value: saving a
    // provider does not switch it on.
    const isSaved = await this.saver.save((stored) => ({
      saml2Enabled: false,
      openIdLoginEnabled: stored.openIdLoginEnabled,
      facebookLoginEnabled: stored.facebookLoginEnabled,
      googleLoginEnabled: stored.googleLoginEnabled,
      linkedinLoginEnabled: stored.linkedinLoginEnabled,
      emailLoginEnabled: stored.emailLoginEnabled,
      appleLoginEnabled: stored.appleLoginEnabled,
      caption: stored.caption,
      ...changesOver(providerOf(stored), known, sent),
    }));
    // After a refusal the form stays dirty and the starting point stays as it was, so a second
    // attempt sends the same edits.
    if (isSaved) {
      settle(this.form, sent);
      this.known = sent;
    }
  }
}

/**
 * Gives stored settings the shape of the form's raw value. Missing texts become empty and a
 * missing flag becomes false, so stored, known and sent values can be compared field by field.
 */
const providerOf = (settings: SsoSettings) => ({
  openIdAuthority: settings.openIdAuthority ?? '',
  openIdClientId: settings.openIdClientId ?? '',
  openIdClientSecret: settings.openIdClientSecret ?? '',
  openIdErrorRedirectUrl: settings.openIdErrorRedirectUrl ?? '',
  openIdSubjectIdentifierAttributeName: settings.openIdSubjectIdentifierAttributeName ?? '',
  openIdUsePkce: settings.openIdUsePkce ?? false,
});
