import { Component, computed, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { StringHelper } from '../../core/helpers/string-helper';
import { toPlainText } from '../../core/helpers/strip-html';
import { UsersService } from '../../core/member/users.service';
import type { UserMessageTemplate } from '../../core/offers/message-template';
import { MessageTemplatesService } from '../../core/offers/message-templates.service';
import { isHeld } from '../../core/saving/hold';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { PrivateMessagesService } from '../../shared/private-message/private-messages.service';
import { RichTextComponent } from '../../shared/rich-text/rich-text.component';
import { SelectComponent } from '../../shared/selects/select.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { UserMentorshipItem, UserProfile } from '../model/user-profile';
import { type HelpMessageKind, templateTypeOf } from './help-message';

const TEXT_MAX_LENGTH = 4000;

export interface HelpMessageDialogData {
  user: Pick<UserProfile, 'id' | 'firstName'>;
  kind: HelpMessageKind;
  willingToHelpTypeList: readonly UserMentorshipItem[];
}

/** Asks a member for help or mentoring, or offers it. Answers whether the message was sent. */
@Component({
  selector: 'willing-to-help-message-dialog',
  imports: [
    AwaitedComponent,
    MatDialogModule,
    MatIcon,
    ReactiveFormsModule,
    RichTextComponent,
    SelectComponent,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <div class="dialog-head">
      <h2 mat-dialog-title>{{ data.kind.titleKey | translate }}</h2>
      <button type="button" class="icon-btn" [attr.aria-label]="'close' | translate" (click)="close()">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body stack" [znSending]="isSending()">
      <div class="fields">
        <zn-select
          [dataList]="items"
          [isDisabled]="!templates.hasValue()"
          [placeholder]="promptKey | translate"
          [required]="true"
          [selectIsRequiredKey]="promptKey"
          [selectedValue]="itemId()"
          [touched]="isItemMissing()"
          (selectedValueChanged)="chooseItem($event)"
        />
        @if (data.kind.mentoringTemplate && templateOptions().length) {
          <zn-select
            [dataList]="templateOptions()"
            [placeholder]="'messageTemplate' | translate"
            [selectedValue]="templatePlace()"
            (selectedValueChanged)="chooseTemplate($event)"
          />
        }
      </div>
      @if (templates.hasValue()) {
        <zn-rich-text
          requiredMessage="enterDescription"
          [formControl]="description"
          [height]="200"
          [isSimpleEditor]="true"
          [maxLength]="maxLength"
          [textareaPlaceholder]="explanation()"
        />
      } @else {
        <zn-awaited [of]="templates" />
      }
    </div>
    <div class="dialog-foot">
      <button type="button" class="btn quiet" (click)="close()">{{ 'discard' | translate }}</button>
      <button type="button" class="btn primary" [disabled]="isSending() || !isReady()" (click)="send()">
        <mat-icon class="i">send</mat-icon>{{ 'send' | translate }}
      </button>
    </div>
  `,
  styles: `
    /* The message scrolls; what sends it stays in sight. */
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr) auto;
      inline-size: 638px;
      max-inline-size: 100%;
      max-block-size: 90dvh;
    }

    .dialog-body {
      align-content: start;
    }

    @media (max-width: 1024px) {
      :host {
        inline-size: 100%;
        block-size: 100dvh;
        max-block-size: none;
      }
    }
  `,
})
export class WillingToHelpMessageDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<WillingToHelpMessageDialogComponent, boolean>>(MatDialogRef);
  private readonly znApiService = inject(ZnApiService);
  private readonly privateMessagesService = inject(PrivateMessagesService);
  private readonly messageTemplatesService = inject(MessageTemplatesService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly ask = injectAsk();

  protected readonly data = inject<HelpMessageDialogData>(MAT_DIALOG_DATA);
  protected readonly maxLength = TEXT_MAX_LENGTH;
  protected readonly promptKey = this.data.kind.mentoringTemplate ? 'chooseMentoringOption' : 'chooseHelpType';
  protected readonly items = this.data.willingToHelpTypeList.map(({ mentorshipItemId, title }) => ({
    id: mentorshipItemId,
    title: title ?? '',
  }));
  protected readonly itemId = signal<number | null>(null);
  protected readonly templatePlace = signal<number | null>(null);
  protected readonly description = new FormControl('', { nonNullable: true });
  private readonly text = toSignal(this.description.valueChanges, { initialValue: '' });
  private readonly isTooLong = computed(() => ZnValidators.getActualLength(this.text()) > this.maxLength);
  protected readonly isSending = signal(false);

  protected readonly templates = rxResource({
    stream: () =>
      this.messageTemplatesService.getUserTemplate(templateTypeOf(this.data.kind), this.data.kind.mentoringTemplate),
  });
  /** By their place: several templates for mentoring may be for the same side. */
  protected readonly templateOptions = computed(() =>
    this.templateList().map(({ messageTemplateTranslation: { title, body } }, place) => ({
      id: place,
      // Not every template has a subject.
      title: title || StringHelper.truncateByLength(toPlainText(body), 60),
    })),
  );
  protected readonly explanation = computed(() => {
    const { kind, user } = this.data;
    const hint = kind.mentoringTemplate ? 'mentoringTemplatePlaceholder' : 'willingToHelpTemplatePlaceholder';
    const say = (key: string): string =>
      this.languageService.getCurrentTranslation(key).replace('#UserFirstName#', () => user.firstName);
    const introduction = say(this.templateList().length ? hint : 'writeYourMessageTo');
    return `${introduction}. ${say(kind.isRequest ? 'explainHowYouWouldLikeHelp' : 'explainHowYouAreAbleToHelp')}`;
  });
  protected readonly isItemMissing = computed(() => Boolean(this.text()) && !this.itemId());
  protected readonly isReady = computed(
    () => Boolean(this.text() && this.itemId()) && !this.isTooLong() && !isHeld(this.description),
  );
  protected readonly close = injectClosing(() => Boolean(this.text()), this.isSending);
  /** More than a template as it stands. */
  private readonly hasOwnWords = computed(
    () =>
      Boolean(this.text()) &&
      !this.templateList().some(({ messageTemplateTranslation: { body } }) => body === this.text()),
  );

  /** Each kind of help has a text of its own to start from. */
  protected chooseItem(id: number | null): void {
    this.itemId.set(id);
    if (!this.data.kind.mentoringTemplate && !this.hasOwnWords()) {
      const template = this.templateList().find(({ subTypeId }) => subTypeId === id);
      this.description.setValue(bodyOf(template));
    }
  }

  protected async chooseTemplate(place: number | null): Promise<void> {
    const former = this.templatePlace();
    this.templatePlace.set(place);
    if (!this.hasOwnWords() || (await this.mayDiscardWords())) {
      this.description.setValue(bodyOf(this.templateList()[place ?? -1]));
    } else {
      this.templatePlace.set(former);
    }
  }

  protected send(): void {
    if (this.isSending()) {
      return;
    }
    const { kind, user } = this.data;
    const type = this.items.find(({ id }) => id === this.itemId())?.title;
    this.eventLogService.log('userend', kind.eventName, { type, target: String(user.id) });
    this.isSending.set(true);
    this.post()
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        next: () => {
          this.dialogRef.close(true);
          this.notices.tell(kind.mentoringTemplate ? 'mentoringRequestSuccessfullySent' : 'messageSuccessfullySent');
        },
        error: failureIsTold,
      });
  }

  private post(): Observable<unknown> {
    const { kind, user } = this.data;
    const additionalSettingId = this.itemId()!;
    const textIntro = this.languageService.translate(kind.introKey);
    const text = this.description.value;
    if (!kind.mentoringTemplate) {
      const message = { participantUserId: user.id, privateMessageTypeId: kind.type, text };
      return this.privateMessagesService.send({ ...message, textIntro, additionalSettingId });
    }
    const myId = this.currentUser()?.id;
    return this.znApiService.post('/mentoring-relations', {
      mentorUserID: kind.isRequest ? user.id : myId,
      menteeUserID: kind.isRequest ? myId : user.id,
      requestMessage: text,
      additionalSettingId,
      requestTitle: textIntro,
    });
  }

  private mayDiscardWords(): Promise<boolean | undefined> {
    return this.ask({ dialogContentKey: 'discardWrittenText', approveButtonTextKey: 'discard', isWarning: true });
  }

  private templateList() {
    return (this.templates.hasValue() && this.templates.value()) || [];
  }
}

const bodyOf = (template?: UserMessageTemplate): string => template?.messageTemplateTranslation.body ?? '';
