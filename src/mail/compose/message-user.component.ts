import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  output,
  signal,
  type WritableSignal,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize, tap } from 'rxjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { isHeld } from '../../core/saving/hold';
import { LanguageService } from '../../core/translations/language.service';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { EmailPreviewDialogComponent } from '../../shared/mail-preview/email-preview-dialog.component';
import { FoldCardComponent } from '../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { askBeforeLeaving } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { AdminMessageDtoForSend, AdminMessagePreview } from '../model/admin-message';
import { AdminMailService } from './admin-mail.service';
import { EmailListComponent } from './email-list.component';
import { MessageDraft } from './message-draft';
import { MessageProblemComponent } from './message-problem.component';
import type { MessageAction, MessagePanel } from './message-problems';
import { MessageRecipientsComponent } from './message-recipients.component';
import { MessageTextsComponent } from './message-texts.component';

/** Writes an e-mail to many people, shows how it will look and whom it reaches, and sends it. */
@Component({
  selector: 'message-user',
  imports: [
    AwaitedComponent,
    EmailListComponent,
    FoldCardComponent,
    FORM_FIELD,
    MatIcon,
    MatInput,
    MessageProblemComponent,
    MessageRecipientsComponent,
    MessageTextsComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './message-user.component.html',
  providers: [MessageDraft],
  host: { class: 'stack' },
})
export class MessageUserComponent {
  private readonly adminMailService = inject(AdminMailService);
  private readonly znDateTimeService = inject(ZnDateTimeService);
  private readonly languageService = inject(LanguageService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly dialog = inject(MatDialog);
  private readonly injector = inject(Injector);
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The message is on its way to its recipients. */
  readonly sent = output();
  readonly isBusy = signal(false);

  protected readonly draft = inject(MessageDraft);
  protected readonly start = rxResource({
    stream: () => this.draft.load().pipe(tap(() => this.panels.message.set(this.draft.leadToNewPicture()))),
  });
  protected readonly panels: Record<MessagePanel, WritableSignal<boolean>> = {
    recipients: signal(false),
    message: signal(false),
    from: signal(false),
    test: signal(false),
  };

  /** New pictures go out by their addresses, which they have once they are stored. */
  protected readonly mustWait = computed(
    () => this.isBusy() || isHeld(this.draft.form) || this.draft.values().banner instanceof File,
  );
  /** Whom the message reaches, in a few words. */
  protected readonly recipients = computed(() => {
    const { isSendToAllGroupMembers, listId, mentoringRecipients } = this.draft.values();
    if (this.draft.invitation?.programId) {
      const roles = [['surveys_AllMentors'], ['surveys_AllMentees'], ['surveys_AllMentors', 'surveys_AllMentees']];
      return this.languageService.translateMany(roles[mentoringRecipients ?? -1]?.join());
    }
    return this.draft.groupId && isSendToAllGroupMembers
      ? this.languageService.translate('allGroupMembers')
      : (this.draft.lists().find(({ id }) => id === listId)?.name ?? '');
  });
  protected readonly name = computed(() => {
    const { internalName, texts } = this.draft.values();
    return internalName || texts[this.draft.defaultLanguageId]?.subject;
  });
  protected readonly testers = computed(() => {
    const [first, ...others] = this.draft.values().testers;
    return first ? first.value + (others.length ? ' …' : '') : '';
  });
  protected readonly keptAt = computed(() => {
    const date = this.draft.copy.keptAt();
    return date && this.znDateTimeService.getFormattedTime(date);
  });
  protected readonly problems = computed(() => {
    const language = this.draft.hasLanguages() ? ` (${this.languageService.translate('defaultLanguage')})` : '';
    const texts = this.draft
      .problems()
      .map(
        ({ textKey, isOfDefaultLanguage }) =>
          this.languageService.translate(textKey) + (isOfDefaultLanguage ? language : ''),
      );
    return [...new Set(texts)].join(' · ');
  });

  constructor() {
    askBeforeLeaving(() => this.draft.copy.isRefused());
  }

  /** For invitations, which are not kept: their banner would be lost as well, though it has been uploaded. */
  hasChanges(): boolean {
    return this.draft.form.dirty || this.draft.values().banner !== null;
  }

  protected openPreviewAndSendDialog(action: 'send' | 'preview'): void {
    if (!this.isReady(action)) {
      return;
    }
    const { groupId, invitation } = this.draft;
    const message = this.draft.build(action);
    if (!invitation) {
      this.draft.log('message_users_preview');
    }
    this.isBusy.set(true);
    this.adminMailService
      .getAdminMessagePreview(message, groupId, invitation)
      .pipe(finalize(() => this.isBusy.set(false)))
      .subscribe({ next: (preview) => preview && this.show(preview, message, action), error: failureIsTold });
  }

  protected sendTest(): void {
    if (this.isReady('test')) {
      this.send(this.draft.build('test'));
    }
  }

  private show(preview: AdminMessagePreview, message: AdminMessageDtoForSend, action: MessageAction): void {
    EmailPreviewDialogComponent.open(this.dialog, {
      dialogTitle: message.adminMessageTranslations[this.draft.defaultLanguageId]?.subject,
      dialogContent: preview.mainContent,
      actionable: action === 'send',
      actionButtonText: 'sendNow',
      closeButtonText: 'continueEditing',
      recipientsTotalCount: preview.recipientsTotalCount,
    }).subscribe((isConfirmed) => {
      if (isConfirmed) {
        this.send(message);
      }
    });
  }

  /** What was written stays: a test is seldom the last one, and a message that failed is sent again. */
  private send(message: AdminMessageDtoForSend): void {
    const { groupId, invitation } = this.draft;
    const answer$ = invitation
      ? invitation.send(message)
      : this.adminMailService.postAdminMessageSend(message, groupId);
    if (message.isSendTest) {
      this.draft.log('sent_test_email_message');
    } else if (!invitation) {
      // Reports count by it what is written to members; invitations to surveys are none of that.
      this.draft.log('message_users_created_new_email_message');
    }
    this.isBusy.set(true);
    this.loadingService.start();
    answer$
      .pipe(
        finalize(() => {
          this.isBusy.set(false);
          this.loadingService.stop();
        }),
      )
      .subscribe({
        next: () => {
          this.notices.tell('messageSuccessfullySent');
          if (!message.isSendTest) {
            this.sent.emit();
          }
        },
        error: failureIsTold,
      });
  }

  /** Opens the parts in which something is missing, and leads to the first of them. */
  private isReady(action: MessageAction): boolean {
    const problems = this.draft.check(action);
    if (!problems.length) {
      return true;
    }
    if (problems.some(({ field }) => field === 'subject' || field === 'bodyText')) {
      this.draft.languageId.set(this.draft.defaultLanguageId);
      this.draft.leadToNewPicture();
    }
    for (const [panel, isOpen] of Object.entries(this.panels)) {
      isOpen.set(problems.some((problem) => problem.panel === panel));
    }
    afterNextRender(
      () => {
        const error = this.page.querySelector('message-problem:has(.error)');
        // The text stands in a frame, below the editor's own buttons.
        const fields = 'input, select, iframe, button:not(.tox *)';
        error?.previousElementSibling?.querySelector<HTMLElement>(fields)?.focus();
      },
      { injector: this.injector },
    );
    return false;
  }
}
