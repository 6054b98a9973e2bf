import { Component, computed, inject, input, linkedSignal, output, viewChildren } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { StringHelper } from '../../../core/helpers/string-helper';
import { isHeld } from '../../../core/saving/hold';
import { LanguageService } from '../../../core/translations/language.service';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import type { LocalMessage } from '../../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ZnMentoringMatchMemberTypeEnum } from '../../model/match-member-type';
import type { MatchedPeople } from '../model/matching-search';
import { MatchedPersonComponent } from '../pieces/matched-person.component';
import type { SideMessage } from './side-message';

const MAX_LENGTH = 4000;

/** Writes to the mentor, to the mentee or to both, in every language of the platform. */
@Component({
  selector: 'match-messages',
  imports: [
    LocalMessageWithTitleComponent,
    MatchedPersonComponent,
    MatIcon,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <div>
      <h2>{{ 'personalMessage' | translate }}</h2>
      @if (editors().length === 1) {
        <p class="small soft">{{ 'sendEmail' | translate }}</p>
      }
    </div>
    @for (editor of editors(); track editor.side; let isLast = $last) {
      @if (editor.person; as person) {
        <matched-person size="s" [user]="person">
          <span class="small soft">{{ editor.roleKey | translate }}</span>
        </matched-person>
      } @else {
        <div class="line nowrap">
          <mat-icon class="i">{{ editor.icon }}</mat-icon>
          <h3>{{ editor.everybodyKey | translate }}</h3>
        </div>
      }
      <zn-local-message-with-title
        [bodyTitleMaxLength]="100"
        [contentRequired]="false"
        [formControl]="editor.control"
        [height]="240"
        [hideLanguageSelect]="!isLast"
        [id]="'mailMessagesEditor' + ($index + 1)"
        [isLanguageFixed]="isUploading()"
        [isRichTextSimpleEditor]="true"
        [maxLength]="maxLength"
        [showBodyTitle]="true"
        [subjectMaxLength]="80"
        [titleRequired]="false"
        [znSending]="isSending()"
        (onDirtySet)="findMistakes()"
        (onLanguageChanged)="showLanguage($event)"
      />
      @if (!isLast) {
        <hr />
      }
    }
    <div class="line far">
      <div role="alert">
        @for (text of mistakes(); track text) {
          <p class="error"><mat-icon class="i">warning</mat-icon>{{ text }}</p>
        }
      </div>
      <button
        type="button"
        class="btn primary"
        id="matching-process-send-message"
        [disabled]="isSending() || isUploading()"
        (click)="submit()"
      >
        @if (isSending()) {
          <span class="spin"></span>
        } @else {
          <mat-icon class="i">send</mat-icon>
        }
        {{ sendKey() | translate }}
      </button>
    </div>
  `,
  host: { class: 'card stack' },
})
export class MatchMessagesComponent {
  private readonly languageService = inject(LanguageService);
  private readonly fields = viewChildren(LocalMessageWithTitleComponent);

  readonly messages = input.required<readonly SideMessage[]>();
  /** Nobody in particular where many are matched at once. */
  readonly people = input<MatchedPeople | null>();
  readonly sendKey = input.required<string>();
  readonly isSending = input(false);
  readonly send = output();

  protected readonly maxLength = MAX_LENGTH;
  /** Of the texts as they come, then as they are whenever a field is left. */
  protected readonly mistakes = linkedSignal(() => this.listMistakes());
  protected readonly editors = computed(() =>
    this.messages().map(({ side, texts }) => ({
      side,
      control: new FormControl(texts),
      ...(side === ZnMentoringMatchMemberTypeEnum.Mentor
        ? {
            person: this.people()?.mentor,
            roleKey: 'mentor',
            icon: 'co_present',
            everybodyKey: 'autoMatch_WriteMessageToAllMentors',
          }
        : {
            person: this.people()?.mentee,
            roleKey: 'mentee',
            icon: 'school',
            everybodyKey: 'autoMatch_WriteMessageToAllMentees',
          }),
    })),
  );

  /** A picture in one of the texts has no address yet. */
  protected readonly isUploading = computed(() => this.editors().some(({ control }) => isHeld(control)));

  /** Both messages are read in the same language. */
  protected showLanguage(languageId: number): void {
    this.fields()
      .filter((field) => field.selectedLang() !== languageId)
      .forEach((field) => field.setSelectedLanguage(languageId));
  }

  protected submit(): void {
    this.findMistakes();
    if (!this.mistakes().length) {
      this.send.emit();
    }
  }

  protected findMistakes(): void {
    this.mistakes.set(this.listMistakes());
  }

  /** Says in which of the platform's languages a subject or a text is missing, or too long. */
  private listMistakes(): string[] {
    const languagesWhere = (isWrong: (message: LocalMessage) => boolean): string =>
      this.languageService
        .languages()
        .filter(({ sharedLanguageId: id }) => this.messages().some(({ texts }) => texts[id] && isWrong(texts[id])))
        .map(({ title }) => title)
        .join(', ');
    const mistakes = [
      ['requiredSubject', languagesWhere(({ title }) => !title.trim())],
      ['requiredContent', languagesWhere(({ content }) => !StringHelper.stripHtml(content)?.trim())],
      ['messageTooLong', languagesWhere(({ content }) => ZnValidators.getActualLength(content) > MAX_LENGTH)],
    ];
    return mistakes.flatMap(([key, languages]) =>
      languages ? `${this.languageService.translate(key)} (${languages})` : [],
    );
  }
}
