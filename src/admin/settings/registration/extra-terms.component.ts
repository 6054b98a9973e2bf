/*
 * The terms of all languages are loaded together, but only the language that the editor shows is
 * saved. Reading does two things: it fills the editor's messages and gives the stored records,
 * whose ids the next save needs. A save checks the length, sends the text if it was changed,
 * settles it as saved and then reads everything again. Changes that are not yet settled are
 * guarded when the page is left.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { finalize, type Observable, of, tap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import {
  RegistrationSettingsService,
  type RegistrationTerms,
} from '../../../core/registration/registration-settings.service';
import { isHeld } from '../../../core/saving/hold';
import { ZnValidators } from '../../../core/validators/zn-validators';
import type { LocalMessages } from '../../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { SharedMessages } from '../../../shared/messages/shared-messages';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';

/**
 * Serves both as the limit given to the editor and as the check in save(), so the two cannot drift
 * apart.
 */
const LONGEST_TERMS = 5000;

/** What new members agree to beside the usual terms. Each language is saved on its own. */
@Component({
  selector: 'extra-terms',
  imports: [AwaitedComponent, LocalMessageWithTitleComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <div class="card-head">
      <h2>{{ 'additionalTermsOfUseAndPrivacyPolicy' | translate }}</h2>
    </div>
    <p class="soft">{{ 'additionalTermsOfUseAndPrivacyPolicyDescription' | translate }}.</p>
    @if (stored.hasValue()) {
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
        <button class="btn" type="button" [disabled]="isSaving() || isHeld(terms.control)" (click)="save()">
          {{ 'save' | translate }}
        </button>
      </div>
    } @else {
      <zn-awaited [of]="stored" />
    }
  `,
  host: { class: 'card stack' },
})
export class ExtraTermsComponent {
  private readonly registrationSettingsService = inject(RegistrationSettingsService);
  private readonly notices = inject(NoticesService);

  protected readonly longest = LONGEST_TERMS;
  /**
   * Stands until the editor reports another language; save() takes its language from here.
   */
  protected readonly language = signal(1);
  protected readonly isSaving = signal(false);
  /**
   * A template can reach only members of its class, so the imported function is made one.
   */
  protected readonly isHeld = isHeld;
  protected readonly terms = new SharedMessages();
  /**
   * The tap in read() runs before the resource has its value, so the messages are filled by the
   * time the editor appears.
   */
  protected readonly stored = rxResource({ stream: () => this.read() });

  constructor() {
    protectChanges(() => this.terms.hasChanges());
  }

  /** The editor says when the text is too long. */
  protected save(): void {
    // Language and message are fixed before the request. If the user switches language or types on
    // meanwhile, what gets settled is still what was sent.
    const sharedLanguageId = this.language();
    const message = this.terms.textIn(sharedLanguageId);
    const text = message.content;
    if (ZnValidators.getActualLength(text) > LONGEST_TERMS) {
      return;
    }
    // A language without a stored entry has no id yet and is sent with 0.
    const id = this.stored.value()?.find((entry) => entry.sharedLanguageId === sharedLanguageId)?.id ?? 0;
    // Somebody else may have written the text since it was loaded.
    const request$ = this.terms.isChanged(sharedLanguageId)
      ? this.registrationSettingsService.mergeRegistrationSettings({ id, sharedLanguageId, text })
      : of(null);
    // Must stand before the subscription. An unchanged text runs through of(null), which finishes
    // at once; set afterwards, the flag would stay true and keep the button disabled.
    this.isSaving.set(true);
    request$.pipe(finalize(() => this.isSaving.set(false))).subscribe({
      next: () => {
        this.terms.settle({ [sharedLanguageId]: message });
        // The value is set by hand instead of reloading the resource. If this second read fails,
        // the failure is told and the editor stays, whereas a failed reload would replace it with
        // the waiting part.
        this.read().subscribe({ next: (stored) => this.stored.set(stored), error: failureIsTold });
        this.notices.tell('UpdateSuccessful');
      },
      error: failureIsTold,
    });
  }

  private read(): Observable<readonly RegistrationTerms[]> {
    return this.registrationSettingsService
      .getRegistrationSettings()
      .pipe(tap((stored) => this.terms.fill(messagesOf(stored))));
  }
}

/**
 * Makes a record by language id: an entry with id 2 and text 'Hello' becomes 2 with content
 * 'Hello' and two empty titles. If an id came twice, the later entry would win.
 */
const messagesOf = (terms: readonly RegistrationTerms[]): LocalMessages =>
  Object.fromEntries(
    terms.map(({ sharedLanguageId, text }) => [sharedLanguageId, { title: '', bodyTitle: '', content: text }]),
  );
