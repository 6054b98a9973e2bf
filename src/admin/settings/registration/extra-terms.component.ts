import { Component, inject, Injector, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { openSnackBar } from '../../../core/feedback/open-snack-bar';
import {
  RegistrationSettingsService,
  type RegistrationTerms,
} from '../../../core/registration/registration-settings.service';
import { LanguageService } from '../../../core/translations/language.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { EditedLanguages } from '../../../shared/messages/edited-languages';
import type { LocalMessages } from '../../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { LoadFailureComponent } from '../../../shared/widgets/load-failure.component';

const LONGEST_TERMS = 5000;

/** What new members agree to beside the usual terms. Each language is saved on its own. */
@Component({
  selector: 'extra-terms',
  imports: [LoadFailureComponent, LocalMessageWithTitleComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <div class="card-head">
      <h2>{{ 'additionalTermsOfUseAndPrivacyPolicy' | translate }}</h2>
    </div>
    <p class="soft">{{ 'additionalTermsOfUseAndPrivacyPolicyDescription' | translate }}.</p>
    @if (hasLoadFailed()) {
      <zn-load-failure (retry)="load()" />
    } @else if (stored()) {
      <zn-local-message-with-title
        id="extraTermsOfUse"
        [contentRequired]="false"
        [height]="260"
        [isSimpleEditor]="true"
        [maxLength]="longest"
        [formControl]="terms"
        (onEditorChanged)="noteChange()"
        (onLanguageChanged)="language.set($event)"
      />
      <div>
        <button class="btn" type="button" [disabled]="isSaving()" (click)="save()">{{ 'save' | translate }}</button>
      </div>
    }
  `,
  host: { class: 'card stack' },
})
export class ExtraTermsComponent {
  private readonly registrationSettingsService = inject(RegistrationSettingsService);
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);

  protected readonly longest = LONGEST_TERMS;
  protected readonly language = signal(1);
  protected readonly isSaving = signal(false);
  protected readonly hasLoadFailed = signal(false);
  protected readonly stored = signal<readonly RegistrationTerms[] | null>(null);
  protected readonly terms = new FormControl<LocalMessages>({}, { nonNullable: true });
  private readonly edited = new EditedLanguages();

  constructor() {
    this.load();
    protectChanges(() => this.edited.exist);
  }

  /** Texts that somebody is still writing stay as they are. */
  protected load(): void {
    this.hasLoadFailed.set(false);
    this.registrationSettingsService.getRegistrationSettings().subscribe({
      next: (stored) => {
        const texts = (stored ?? []).filter(({ sharedLanguageId }) => !this.edited.has(sharedLanguageId));
        this.stored.set(stored ?? []);
        this.terms.setValue({
          ...this.terms.value,
          ...Object.fromEntries(
            texts.map(({ sharedLanguageId, text }) => [sharedLanguageId, { title: '', bodyTitle: '', content: text }]),
          ),
        });
      },
      error: () => this.hasLoadFailed.set(this.stored() === null),
    });
  }

  protected noteChange(): void {
    this.edited.note(this.language(), this.textIn(this.language()));
  }

  /** The editor says when the text is too long. */
  protected save(): void {
    const sharedLanguageId = this.language();
    const text = this.textIn(sharedLanguageId);
    if (ZnValidators.getActualLength(text) > LONGEST_TERMS) {
      return;
    }
    const id = this.stored()?.find((entry) => entry.sharedLanguageId === sharedLanguageId)?.id ?? 0;
    this.isSaving.set(true);
    this.registrationSettingsService
      .mergeRegistrationSettings({ id, sharedLanguageId, text })
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: () => {
          this.edited.settle(sharedLanguageId, text, this.textIn(sharedLanguageId));
          this.load();
          void openSnackBar(this.injector, this.languageService.translate('UpdateSuccessful'));
        },
        error: failureIsTold,
      });
  }

  private textIn(languageId: number): string {
    return this.terms.value[languageId]?.content ?? '';
  }
}
