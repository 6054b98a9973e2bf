/*
 * Lets the member write a subject and a text, attach files, and posts all of it as one multipart
 * request. Signals hold what was written; from them follow whether it may be sent and whether it
 * differs from what the dialog opened with. While isSending is set, a second sending is refused.
 * Success closes the dialog and shows a notice, whereas a failure leaves it open with everything
 * still in it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UsersService } from '../../core/member/users.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { CloseFileDirective } from '../../shared/directives/close-file.directive';
import { type Attachment, preparedFiles } from '../../shared/files/attachment';
import { FileUploadInputComponent } from '../../shared/files/file-upload-input.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FileAttachmentComponent } from '../../shared/widgets/file-attachment.component';

/**
 * Handed over by whoever opens the dialog. The texts serve display and drafting, while the id
 * alone says to whom the message goes.
 */
export interface PrepopulateMessageData {
  displayName: string;
  recipientUserId: number;
  /** What the member may start from. */
  messageText: string;
}

/** Writes an e-mail to somebody of the platform's lists who has not registered yet. */
@Component({
  selector: 'zn-prepopulate-message-dialog',
  imports: [
    CloseFileDirective,
    FileAttachmentComponent,
    FileUploadInputComponent,
    MatDialogModule,
    MatIcon,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <div class="dialog-head">
      <h2 mat-dialog-title>
        {{ 'message' | translate }} <bdi>{{ data.displayName }}</bdi>
      </h2>
      <button type="button" class="icon-btn" [attr.aria-label]="'close' | translate" (click)="close()">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body stack" [znSending]="isSending()">
      <p class="line">
        <span class="soft">{{ 'to' | translate }}:</span>
        <bdi>{{ data.displayName }}</bdi>
      </p>
      <div class="field">
        <label for="prepopulated-subject">{{ 'subject' | translate }}</label>
        <input
          #subjectField
          class="input"
          dir="auto"
          id="prepopulated-subject"
          [value]="subject()"
          (input)="subject.set(subjectField.value)"
        />
      </div>
      <textarea
        #bodyField
        class="input"
        cdkFocusInitial
        dir="auto"
        rows="10"
        [attr.aria-label]="'writeMessageOrAttachFile' | translate"
        [placeholder]="'writeMessageOrAttachFile' | translate"
        [value]="messageBody()"
        (input)="messageBody.set(bodyField.value)"
      ></textarea>
      @if (files().length) {
        <div class="line">
          @for (file of files(); track file) {
            <zn-file-attachment closeFile [file]="file" (removeFileEmitter)="removeFile($event)" />
          }
        </div>
      }
      <p class="small soft">{{ 'prepopUserSendExplanationText' | translate }}</p>
    </div>
    <div class="dialog-foot" [znSending]="isSending()">
      <zn-file-upload-input
        icon="attach_file"
        maxSize="10"
        text=""
        [hideOutput]="true"
        [multiple]="true"
        [primaryColor]="false"
        (onFileAttach)="addFile($event)"
      />
      <button type="button" class="btn primary" [disabled]="isSending() || !isReady()" (click)="send()">
        @if (isSending()) {
          <span class="spin"></span>
        } @else {
          <mat-icon class="i">send</mat-icon>
        }
        {{ 'send' | translate }}
      </button>
    </div>
  `,
})
export class PrepopulateMessageDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<PrepopulateMessageDialogComponent>>(MatDialogRef);
  private readonly znApiService = inject(ZnApiService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);

  protected readonly data = inject<PrepopulateMessageData>(MAT_DIALOG_DATA);
  /**
   * Worked out once and kept, as the closing check needs the original to compare with. It has to
   * stand before the subject, which starts from it.
   */
  private readonly firstSubject = subjectFrom(inject(UsersService), inject(LanguageService));
  protected readonly subject = signal(this.firstSubject);
  protected readonly messageBody = signal(this.data.messageText);
  protected readonly files = signal<readonly Attachment[]>([]);
  /**
   * The files in the form in which they are sent. As long as this is falsy, the message is not
   * ready and send does nothing.
   */
  private readonly prepared = computed(() => preparedFiles(this.files()));
  protected readonly isSending = signal(false);
  /**
   * A file is enough by itself; without one, both subject and text need more than blanks. A
   * subject of 'Hello' with a text of two spaces is therefore not ready, but becomes so once a
   * file is attached.
   */
  protected readonly isReady = computed(() =>
    Boolean(this.prepared() && (this.files().length || (this.subject().trim() && this.messageBody().trim()))),
  );
  /**
   * The first function says whether anything would be lost: a changed subject, a changed text or
   * an attached file. Text that is typed and then taken back to the original no longer counts.
   */
  protected readonly close = injectClosing(
    () =>
      this.subject() !== this.firstSubject || this.messageBody() !== this.data.messageText || this.files().length > 0,
    this.isSending,
  );

  /**
   * The name identifies a file here, so a second one of the same name is ignored, even if its
   * content differs.
   */
  protected addFile(file: Attachment): void {
    if (!this.files().some(({ name }) => name === file.name)) {
      this.files.update((files) => [...files, file]);
    }
  }

  /**
   * Removing by name takes away one file at most, since addFile lets each name in only once.
   */
  protected removeFile(name: string): void {
    this.files.update((files) => files.filter((file) => file.name !== name));
  }

  /** What was written stays until the message has arrived. */
  protected send(): void {
    // The button is disabled in these cases as well; the check here also holds for a click that
    // comes before the view has been updated.
    const files = this.prepared();
    if (!files || this.isSending()) {
      return;
    }
    this.isSending.set(true);
    const { recipientUserId } = this.data;
    const form = new FormData();
    // The fields travel as one part of JSON beside the files. Subject and text go as typed, since
    // trimming only serves the check for readiness.
    form.append(
      'UserEmailDto',
      JSON.stringify({ recipientUserId, subject: this.subject(), messageBody: this.messageBody() }),
    );
    // Each file gets a part of its own, named after it: cv.pdf is sent as file_cv.pdf.
    files.forEach((file) => form.append(`file_${file.name}`, file, file.name));
    // Logged before the request, so attempts that fail are counted too.
    this.eventLogService.log('userend', 'directory_message_prepop', { target: String(recipientUserId) });
    this.znApiService
      .post('/PrepopulatedUsers/message', form)
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        next: () => {
          this.dialogRef.close();
          this.notices.tell('messageSuccessfullySent');
        },
        error: failureIsTold,
      });
  }
}

/**
 * Puts the member's name in place of each #User, in capitals or not. The replacement is a function
 * because a plain string would give a dollar sign in a name a special meaning. Without a current
 * user both names are empty and only the space between them is filled in.
 */
function subjectFrom({ currentUser }: UsersService, languageService: LanguageService): string {
  const { firstName = '', lastName = '' } = currentUser() ?? {};
  return languageService.translate('messageFrom').replace(/#User/gi, () => `${firstName} ${lastName}`);
}
