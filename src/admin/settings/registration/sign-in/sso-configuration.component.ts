/*
 * Edits the SAML2 provider, either by a metadata address or by its URL, signing key and binding.
 * The form follows the stored settings while it is pristine. Typing an address disables the three
 * fields it replaces, and emptying it enables them again. Saving merges the edits with what is
 * stored by then and leaves the three fields out if the merged result has an address.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { SsoBindingType, type SsoSettings } from '../../../../core/navigation/sso-settings';
import { changesOver } from '../../../../core/saving/changes-over';
import { settle } from '../../../../core/saving/settle';
import { LanguageService } from '../../../../core/translations/language.service';
import { FieldErrorPipe } from '../../../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { SsoSettingsSaver } from './sso-settings-saver.service';

/**
 * Non-nullable, so that a reset without a value gives an empty text and not null.
 */
const textField = (...validators: (typeof Validators.required)[]) =>
  new FormControl('', { nonNullable: true, validators });

/** The identity provider for SAML2, field by field or by the address at which it describes itself. */
@Component({
  selector: 'sso-configuration',
  imports: [FORM_FIELD, FieldErrorPipe, MatIcon, MatInput, MatOption, MatSelect, ReactiveFormsModule, TranslatePipe],
  templateUrl: './sso-configuration.component.html',
  host: { class: 'card' },
})
export class SsoConfigurationComponent {
  private readonly languageService = inject(LanguageService);
  private readonly saver = inject(SsoSettingsSaver);

  readonly settings = input.required<SsoSettings>();

  protected readonly isSaving = this.saver.isSaving;
  protected readonly bindings = [
    { value: SsoBindingType.HttpRedirect, name: 'HttpRedirect' },
    { value: SsoBindingType.HttpPost, name: 'HttpPost' },
  ];
  /**
   * The two fields without a validator may stay empty. The other three are required only while
   * they are enabled.
   */
  protected readonly form = new FormGroup({
    metadataLocation: textField(),
    idpEntityId: textField(),
    idpSsoServiceUrl: textField(Validators.required),
    idpSigningKey: textField(Validators.required),
    idpSsoServiceBinding: new FormControl<SsoBindingType | null>(null, Validators.required),
  });
  /**
   * Undefined until the control first changes, which counts as no address. Filling the form by
   * reset() emits as well, so a stored address takes effect without typing.
   */
  private readonly metadataLocation = toSignal(this.form.controls.metadataLocation.valueChanges);
  private readonly isDescribed = computed(() => Boolean(this.metadataLocation()));
  /** What the form was filled with, or saved as last. */
  private known = this.form.getRawValue();

  constructor() {
    // What is being typed stays when other sign-in settings are saved meanwhile.
    effect(() => {
      const provider = providerOf(this.settings());
      // Edits in progress keep both their text and their starting point, which save() needs
      // together.
      if (this.form.pristine) {
        this.form.reset(provider);
        this.known = provider;
      }
    });
    // Disabled controls do not count towards the validity of the form. With an address given, an
    // empty signing key therefore does not block saving; without one it does.
    effect(() => {
      const { idpSsoServiceUrl, idpSigningKey, idpSsoServiceBinding } = this.form.controls;
      for (const control of [idpSsoServiceUrl, idpSigningKey, idpSsoServiceBinding]) {
        if (this.isDescribed()) {
          control.disable();
        } else {
          control.enable();
        }
      }
    });
    protectChanges(() => this.form.dirty);
  }

  /** Whoever signs in with SAML2 does not sign in with OpenID Connect. */
  protected async save(): Promise<void> {
    this.form.markAllAsTouched();
    if (this.form.invalid || this.isSaving()) {
      return;
    }
    // Kept from before the wait, because the effect may replace it as soon as the saved settings
    // arrive.
    const { known } = this;
    // Unlike value, getRawValue() includes disabled controls, so the three fields are there to
    // compare even when an address has switched them off.
    const sent = this.form.getRawValue();
    const isSaved = await this.saver.save((stored) => {
      // What remains in `described` is the service URL, the signing key and the binding.
      const { idpEntityId, metadataLocation, ...described } = changesOver(providerOf(stored), known, sent);
      // The result is built field by field, so the OpenID Connect provider is not sent. With an
      // empty metadataLocation the last spread adds the three described fields; with an address it
      // spreads false, which adds nothing. The caption falls back to the default, so the button
      // does not go without a text.
      return {
        saml2Enabled: stored.saml2Enabled,
        openIdLoginEnabled: false,
        facebookLoginEnabled: stored.facebookLoginEnabled,
        googleLoginEnabled: stored.googleLoginEnabled,
        linkedinLoginEnabled: stored.linkedinLoginEnabled,
        emailLoginEnabled: stored.emailLoginEnabled,
        appleLoginEnabled: stored.appleLoginEnabled,
        caption: stored.caption || this.languageService.translate('SsoButtonCaptionDefaultValue'),
        idpEntityId,
        metadataLocation,
        ...(!metadataLocation && described),
      };
    });
    if (isSaved) {
      settle(this.form, sent);
      // Without this, the next save would compare with values from before this one.
      this.known = sent;
    }
  }
}

/**
 * Shapes stored settings like the form's raw value. The binding uses || so that an empty one
 * becomes null too, which the required validator refuses.
 */
const providerOf = (settings: SsoSettings) => ({
  metadataLocation: settings.metadataLocation ?? '',
  idpEntityId: settings.idpEntityId ?? '',
  idpSsoServiceUrl: settings.idpSsoServiceUrl ?? '',
  idpSigningKey: settings.idpSigningKey ?? '',
  idpSsoServiceBinding: settings.idpSsoServiceBinding || null,
});
