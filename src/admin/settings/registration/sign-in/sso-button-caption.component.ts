/*
 * Edits the caption of the single-sign-on button and previews it while it is typed. The field is
 * filled from the stored settings, or with a translated default where there is no caption, as long
 * as it is pristine. Saving builds on what is stored at that time and replaces the caption and the
 * provider addresses. The new settings then come back through the input.
 */
import { Component, effect, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import type { SsoSettings } from '../../../../core/navigation/sso-settings';
import type { SsoEnabledSettings } from '../../../../core/navigation/sso.service';
import { settle } from '../../../../core/saving/settle';
import { LanguageService } from '../../../../core/translations/language.service';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../../shared/unsaved-changes/protect-changes';
import { SsoSettingsSaver } from './sso-settings-saver.service';

/** What the single-sign-on button says, shown as members will see it. It can be saved once the provider is verified. */
@Component({
  selector: 'sso-button-caption',
  imports: [FORM_FIELD, MatInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="stack" novalidate [formGroup]="form" (ngSubmit)="save()">
      <div class="card-head">
        <h2>{{ 'ssoLivePreviewButtonDescription' | translate }}</h2>
      </div>
      <div class="field-line">
        <mat-form-field class="field">
          <mat-label>{{ 'caption' | translate }}</mat-label>
          <input matInput dir="auto" required formControlName="caption" />
          <mat-error>{{ 'fieldIsRequired' | translate }}</mat-error>
        </mat-form-field>
        @if (settings().isVerified) {
          <button class="btn" type="submit" [disabled]="isSaving()">{{ 'save' | translate }}</button>
        }
      </div>
      <p class="line">
        <span class="soft">{{ 'livePreview' | translate }}</span>
        <span class="btn" dir="auto">{{ caption.value }}</span>
      </p>
    </form>
  `,
  styles: `
    p .btn {
      cursor: default;
    }
  `,
  host: { class: 'card' },
})
export class SsoButtonCaptionComponent {
  private readonly languageService = inject(LanguageService);
  private readonly saver = inject(SsoSettingsSaver);

  readonly settings = input.required<SsoSettings>();
  readonly ssoEnabledSettings = input.required<SsoEnabledSettings>();

  protected readonly isSaving = this.saver.isSaving;
  protected readonly caption = new FormControl('', { nonNullable: true, validators: Validators.required });
  /**
   * A group around the one control gives the template a form to submit and settle() a value of the
   * same shape as what was sent.
   */
  protected readonly form = new FormGroup({ caption: this.caption });

  constructor() {
    // What is being typed stays when other sign-in settings are saved meanwhile.
    effect(() => {
      // An empty caption counts as missing too, hence || and not ??.
      const caption = this.settings().caption || this.languageService.translate('SsoButtonCaptionDefaultValue');
      // The settings are read above this check, so the effect goes on following them while the
      // field is dirty and fills it again at the first change after it has become pristine.
      if (this.caption.pristine) {
        this.caption.reset(caption);
      }
    });
    protectChanges(() => this.caption.dirty);
  }

  /** The addresses of the platform's kind of single sign-on go along: they decide where the settings are saved. */
  protected async save(): Promise<void> {
    this.caption.markAsTouched();
    if (this.caption.invalid || this.isSaving()) {
      return;
    }
    const sent = this.form.getRawValue();
    // Noted before the wait, together with the value sent, so that typing during the save cannot
    // turn an untouched caption into a changed one.
    const isChanged = this.caption.dirty;
    const { isSaml2Enabled, isOpenIdEnabled } = this.ssoEnabledSettings();
    // An untouched caption gives way to the stored one. If the field shows "Enter" untouched and
    // "Join" has been stored meanwhile, "Join" is sent; if the user typed "Go", "Go" is sent. With
    // nothing stored, the untouched default is sent and so becomes the stored caption. The address
    // of a kind that is not enabled goes out empty, even if one is stored.
    const isSaved = await this.saver.save((stored) => ({
      ...stored,
      caption: (!isChanged && stored.caption) || sent.caption,
      idpSsoServiceUrl: isSaml2Enabled ? stored.idpSsoServiceUrl : '',
      metadataLocation: isSaml2Enabled ? stored.metadataLocation : '',
      openIdAuthority: isOpenIdEnabled ? stored.openIdAuthority : '',
    }));
    // A refused save leaves the field dirty, so the text is not overwritten by the effect and
    // leaving the page is still guarded.
    if (isSaved) {
      settle(this.form, sent);
    }
  }
}
