/*
 * Edits one text per language and stores them as translations of a single key. Reading fetches the
 * languages and the texts together and fills the editor as a side effect. Saving checks the texts,
 * sends those that were changed here, and then reads again, so the editor ends up with what is
 * stored. "Clear" relaxes the check until the next read.
 */
import { Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { firstValueFrom, forkJoin, map, type Observable } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { isHeld } from '../../../core/saving/hold';
import { LanguageService } from '../../../core/translations/language.service';
import type { PlatformLanguage } from '../../../core/translations/platform-language';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { SharedMessages } from '../../../shared/messages/shared-messages';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { protectChanges } from '../../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../../shared/widgets/awaited.component';

const KEY = 'SubscriptionIntroduction';
/**
 * Both the editor's limit and the check in save(), where exactly 1000 still passes and 1001 does
 * not.
 */
const LONGEST_INTRODUCTION = 1000;

/** What members read above the options, in every language. */
@Component({
  selector: 'subscription-introduction',
  imports: [AwaitedComponent, LocalMessageWithTitleComponent, MatIcon, ReactiveFormsModule, TranslatePipe],
  template: `
    @if (languages.hasValue()) {
      <zn-local-message-with-title
        [height]="220"
        [isSimpleEditor]="true"
        [maxLength]="longest"
        [formControl]="introduction.control"
        (onEditorChanged)="noteChange()"
        (onLanguageChanged)="language.set($event)"
      />
      @if (wrongLanguages(); as titles) {
        <p class="error" role="alert">
          <mat-icon class="i">warning</mat-icon>{{ 'introductionMustFit' | translate }} {{ titles }}
        </p>
      }
      <div class="line">
        <button
          class="btn"
          type="button"
          [disabled]="isSaving() || isEmpty() || isHeld(introduction.control)"
          (click)="save()"
        >
          {{ 'save' | translate }}
        </button>
        <button class="btn quiet" type="button" (click)="clear()">{{ 'clear' | translate }}</button>
      </div>
    } @else {
      <zn-awaited [of]="languages" />
    }
  `,
  host: { class: 'stack' },
})
export class SubscriptionIntroductionComponent {
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  protected readonly longest = LONGEST_INTRODUCTION;
  /**
   * Follows the editor's language and tells noteChange() which text to look at.
   */
  protected readonly language = signal(1);
  protected readonly isSaving = signal(false);
  protected readonly isHeld = isHeld;
  /** Titles of the languages whose text is missing or too long. */
  protected readonly wrongLanguages = signal('');
  protected readonly introduction = new SharedMessages();
  /**
   * True from "clear" until something is written; it keeps the save button off meanwhile.
   */
  protected readonly isEmpty = signal(false);
  /**
   * Lets save() skip languages without a text. A successful read takes it back.
   */
  private isCleared = false;
  protected readonly languages = rxResource({ stream: () => this.read() });

  constructor() {
    protectChanges(() => this.introduction.hasChanges());
  }

  protected noteChange(): void {
    this.wrongLanguages.set('');
    // This can only turn true into false: the first text after "clear" enables saving. Emptying a
    // text by hand does not set it; save() finds that case.
    this.isEmpty.update((isEmpty) => isEmpty && !this.introduction.textIn(this.language()).content);
  }

  /** Empties the editor. What members read stays until something new is saved. */
  protected clear(): void {
    this.wrongLanguages.set('');
    this.isCleared = true;
    this.isEmpty.set(true);
    this.introduction.clear();
  }

  /** Every language needs its text; after "clear" those that were written again are enough. */
  protected async save(): Promise<void> {
    // With three languages and a text in one of them, "clear" leaves that one to check and save.
    // Without "clear" all three stay in the list, and the two empty ones are reported as wrong.
    const texts = (this.languages.value() ?? [])
      .map((language) => ({ ...language, text: this.introduction.textIn(language.sharedLanguageId).content }))
      .filter(({ text }) => text || !this.isCleared);
    const wrong = texts.filter(({ text }) => !text || ZnValidators.getActualLength(text) > LONGEST_INTRODUCTION);
    this.wrongLanguages.set(wrong.map(({ title }) => title).join(', '));
    // No texts at all can happen when everything written after "clear" was deleted again; then
    // there is nothing to save and no error to show.
    if (wrong.length || !texts.length) {
      return;
    }
    // Others write in other languages: what was not changed here stays as it is stored by now.
    const changed = texts.filter(({ sharedLanguageId }) => this.introduction.isChanged(sharedLanguageId));
    // Copied before the wait, so that settle() below is given what was sent and not what was typed
    // meanwhile.
    const sent = { ...this.introduction.control.value };
    this.isSaving.set(true);
    // The languages are sent side by side and waited for together. With nothing changed, forkJoin
    // completes without a value and firstValueFrom would reject; the empty default counts as saved
    // instead, because every() is true for an empty list.
    const areSaved = await firstValueFrom(
      forkJoin(
        changed.map(({ sharedLanguageId, text }) =>
          this.languageService.setTranslation([{ TranslationKey: KEY, TranslationValue: text }], sharedLanguageId),
        ),
      ),
      { defaultValue: [] },
    );
    this.isSaving.set(false);
    // One refused language is enough to stop here. Others may be stored already, but the changes
    // are not settled, so the next attempt sends them all again.
    if (!areSaved.every(Boolean)) {
      return;
    }
    if (changed.length) {
      this.eventLogService.log('adminend', 'subscriptions_text_edit');
    }
    // Comes before the new read, which fills the editor afresh.
    this.introduction.settle(sent);
    // After "clear", languages that were not written again get their stored text back in the
    // editor here.
    this.read().subscribe({ next: (languages) => this.languages.set(languages), error: failureIsTold });
    this.notices.tell(this.languageService.translateParameterized('updatedMessage', ['subscriptions']));
  }

  /** Answers the languages in which there is a text. */
  private read(): Observable<PlatformLanguage[]> {
    // forkJoin needs both answers, so a failure of either fails the whole read and leaves the
    // editor as it was.
    return forkJoin([
      this.languageService.getLanguagesForAdmin(),
      this.languageService.getAllKeyTranslations(KEY, true),
    ]).pipe(
      map(([languages, texts]) => {
        // Hidden languages are dropped here, so save() neither asks for their text nor sends it.
        const shown = languages.filter(({ isShow }) => isShow);
        const entryIn = ({ sharedLanguageId }: PlatformLanguage) => {
          // A language without an entry starts with the translation of the key, while an entry
          // with an empty text stays empty, because ?? replaces only null and undefined.
          const text = texts.find((entry) => entry.sharedLanguageId === sharedLanguageId)?.value;
          return { title: '', bodyTitle: '', content: text ?? this.languageService.translate(KEY) };
        };
        this.introduction.fill(
          Object.fromEntries(shown.map((language) => [language.sharedLanguageId, entryIn(language)])),
        );
        this.isCleared = false;
        this.isEmpty.set(false);
        return shown;
      }),
    );
  }
}
