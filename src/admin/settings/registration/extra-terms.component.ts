import { Component, inject, Injector, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { finalize, of } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { openSnackBar } from '../../../core/feedback/open-snack-bar';
import {
  RegistrationSettingsService,
  type RegistrationTerms,
} from '../../../core/registration/registration-settings.service';
import { LanguageService } from '../../../core/translations/language.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { SharedMessages } from '../../../shared/messages/shared-messages';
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
        [formControl]="terms.control"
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
  protected readonly terms = new SharedMessages();

  constructor() {
    this.load();
    protectChanges(() => this.terms.hasChanges());
  }

  protected load(): void {
    this.hasLoadFailed.set(false);
    this.registrationSettingsService.getRegistrationSettings().subscribe({
      next: (stored) => {
        this.stored.set(stored);
        this.terms.fill(
          Object.fromEntries(
            stored.map(({ sharedLanguageId, text }) => [sharedLanguageId, { title: '', bodyTitle: '', content: text }]),
          ),
        );
      },
      error: () => this.hasLoadFailed.set(this.stored() === null),
    });
  }

  /** The editor says when the text is too long. */
  protected save(): void {
    const sharedLanguageId = this.language();
    const message = this.terms.textIn(sharedLanguageId);
    const text = message.content;
    if (ZnValidators.getActualLength(text) > LONGEST_TERMS) {
      return;
    }
    const id = this.stored()?.find((entry) => entry.sharedLanguageId === sharedLanguageId)?.id ?? 0;
    // Somebody else may have written the text since it was loaded.
    const request$ = this.terms.isChanged(sharedLanguageId)
      ? this.registrationSettingsService.mergeRegistrationSettings({ id, sharedLanguageId, text })
      : of(null);
    this.isSaving.set(true);
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({
      next: () => {
        this.terms.settle({ [sharedLanguageId]: message });
        this.load();
        void openSnackBar(this.injector, this.languageService.translate('UpdateSuccessful'));
      },
      error: failureIsTold,
    });
  }
}
