import { Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { injectClosing } from '../dialogs/dialog-closing';
import { CloseFileDirective } from '../directives/close-file.directive';
import { type Attachment, preparedFiles } from '../files/attachment';
import { FileUploadInputComponent } from '../files/file-upload-input.component';
import { SendingDirective } from '../form-field/sending.directive';
import { TranslatePipe } from '../pipes/translate.pipe';
import { FileAttachmentComponent } from '../widgets/file-attachment.component';
import { markupOf } from './markup-of';
import { PrivateMessageType } from './private-message-type';
import { PrivateMessagesService } from './private-messages.service';

export interface PrivateMessageAddressee {
  id: number;
  fullName: string;
}

/** A first message to a member, written without leaving the page. */
@Component({
  selector: 'zn-private-message-dialog',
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
        {{ 'message' | translate }} <bdi>{{ user.fullName }}</bdi>
      </h2>
      <button type="button" class="icon-btn" [attr.aria-label]="'close' | translate" (click)="close()">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body" [znSending]="isSending()">
      <textarea
        #field
        class="input"
        cdkFocusInitial
        dir="auto"
        id="message-text"
        rows="6"
        [attr.aria-label]="'writeMessageOrAttachFile' | translate"
        [placeholder]="'writeMessageOrAttachFile' | translate"
        [value]="text()"
        (input)="text.set(field.value)"
      ></textarea>
      @if (files().length) {
        <div class="line">
          @for (file of files(); track file) {
            <zn-file-attachment closeFile [file]="file" (removeFileEmitter)="removeFile(file)" />
          }
        </div>
      }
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
        <mat-icon class="i">send</mat-icon>{{ 'send' | translate }}
      </button>
    </div>
  `,
})
export class PrivateMessageDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<PrivateMessageDialogComponent>>(MatDialogRef);
  private readonly privateMessagesService = inject(PrivateMessagesService);
  private readonly notices = inject(NoticesService);

  protected readonly user = inject<PrivateMessageAddressee>(MAT_DIALOG_DATA);
  protected readonly text = signal('');
  protected readonly files = signal<readonly Attachment[]>([]);
  private readonly prepared = computed(() => preparedFiles(this.files()));
  protected readonly isReady = computed(() => Boolean(this.prepared() && (this.text().trim() || this.files().length)));
  protected readonly isSending = signal(false);
  protected readonly close = injectClosing(() => Boolean(this.text().trim() || this.files().length), this.isSending);

  protected addFile(file: Attachment): void {
    this.files.update((files) => [...files, file]);
  }

  protected removeFile(file: Attachment): void {
    this.files.update((files) => files.filter((other) => other !== file));
  }

  /** What was written stays until the message has arrived. */
  protected send(): void {
    const files = this.prepared();
    if (!files || this.isSending()) {
      return;
    }
    this.isSending.set(true);
    const message = {
      participantUserId: this.user.id,
      privateMessageTypeId: PrivateMessageType.Users,
      text: markupOf(this.text()) || undefined,
    };
    this.privateMessagesService
      .send(message, files)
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
