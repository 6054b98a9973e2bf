/*
 * Sends a prefilled message about a post or comment, with files if the member attaches some, and
 * closes once the back end has answered. The form and the file list are the two inputs; `prepared`
 * turns the list into files that can be sent, or null. While `isSendingMail` is set, no second
 * report starts. A failure is told and leaves the dialog open with its contents.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { NoticesService } from '../../../core/feedback/notices.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { injectClosing } from '../../../shared/dialogs/dialog-closing';
import { CloseFileDirective } from '../../../shared/directives/close-file.directive';
import { type Attachment, preparedFiles } from '../../../shared/files/attachment';
import { FileUploadInputComponent } from '../../../shared/files/file-upload-input.component';
import { SendingDirective } from '../../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { FileAttachmentComponent } from '../../../shared/widgets/file-attachment.component';
import type { FeedOrigin } from '../../model/feed-enums';
import type { FeedComment, FeedItem } from '../../model/feed-item';

export interface ReportContentData {
  feed: FeedItem | FeedComment;
  inappropriateOriginType: FeedOrigin;
  /**
   * Goes into the usage event only; the report sent to the back end does not carry it.
   */
  groupId: string | null;
}

/** Writes to the administrators about a post or comment. */
@Component({
  selector: 'zn-report-content-dialog',
  imports: [
    CloseFileDirective,
    FileAttachmentComponent,
    FileUploadInputComponent,
    MatDialogModule,
    MatIcon,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './report-content-dialog.component.html',
  styleUrl: './report-content-dialog.component.scss',
})
export class ReportContentDialogComponent {
  private readonly data = inject<ReportContentData>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject<MatDialogRef<ReportContentDialogComponent>>(MatDialogRef);
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);

  /**
   * These initializers call `filledControl`, which reads `languageService`, so that field has to
   * stay above them. The prefilled texts do not make the form dirty; a change by the member does.
   */
  protected readonly frmMessage = new FormGroup({
    subject: this.filledControl('inappropriateContentReport'),
    messageBody: this.filledControl('reportInappropriateContentMessageBody'),
  });
  protected readonly lstFiles = signal<readonly Attachment[]>([]);
  private readonly prepared = computed(() => preparedFiles(this.lstFiles()));
  protected readonly isSendingMail = signal(false);
  /**
   * The first argument tells whether closing would lose something: a changed text or an attached
   * file.
   */
  protected readonly closeDialog = injectClosing(
    () => this.frmMessage.dirty || this.lstFiles().length > 0,
    this.isSendingMail,
  );
  /**
   * `statusChanges` does not emit the status the form already has, hence the initial value. As a
   * signal it lets `isValid` follow the form the same way as the files.
   */
  private readonly formStatus = toSignal(this.frmMessage.statusChanges, { initialValue: this.frmMessage.status });

  /** A file may speak for itself. */
  protected isValid(): boolean {
    // Null from `prepared` blocks sending in either case. With an emptied message and one ready
    // file the result is true; with an emptied message and no file it is false.
    return this.prepared() !== null && (this.formStatus() === 'VALID' || this.lstFiles().length > 0);
  }

  protected addFile(file: Attachment): void {
    // A second file of the same name is ignored, because the name is the key: `removeFile` filters
    // by it and `report` builds the part's name from it.
    if (!this.lstFiles().some(({ name }) => name === file.name)) {
      this.lstFiles.update((files) => [...files, file]);
    }
  }

  protected removeFile(fileName: string): void {
    this.lstFiles.update((files) => files.filter(({ name }) => name !== fileName));
  }

  protected sendMessage(): void {
    const files = this.prepared();
    // An empty array is truthy, so a report without files passes here and only null stops it. The
    // second condition holds back a repeated click while a request is running.
    if (!files || this.isSendingMail()) {
      return;
    }
    // Set before the request and reset by `finalize`, which runs after success and failure alike,
    // so a failed report can be sent again.
    this.isSendingMail.set(true);
    this.znApiService
      .post('/inappropriate/message', this.report(files))
      .pipe(finalize(() => this.isSendingMail.set(false)))
      .subscribe({ next: () => this.finish(), error: failureIsTold });
  }

  private filledControl(key: string): FormControl<string> {
    // `nonNullable` keeps the value a string, and a reset would bring back the translated text
    // instead of null.
    return new FormControl(this.languageService.translate(key), {
      nonNullable: true,
      validators: Validators.required,
    });
  }

  /**
   * Builds a multipart body: one part holds the texts and the item's identity as JSON, and each
   * file follows in a part of its own. A file `a.png` becomes the part `file_a.png` and keeps
   * `a.png` as its file name.
   */
  private report(files: readonly File[]): FormData {
    const { feed, inappropriateOriginType } = this.data;
    const report = {
      ...this.frmMessage.getRawValue(),
      itemId: feed.id,
      itemType: feed.type,
      inappropriateOriginType,
    };
    const form = new FormData();
    form.append('InappropriateEmailDto', JSON.stringify(report));
    files.forEach((file) => form.append(`file_${file.name}`, file, file.name));
    return form;
  }

  /**
   * Reached when the request answers, so a failed report leaves neither the success notice nor a
   * usage event.
   */
  private finish(): void {
    this.dialogRef.close();
    this.notices.tell('MessageSuccessfullySent');
    this.eventLogService.log('userend', 'inappropriate_content', {
      type: String(this.data.feed.type),
      group_id: this.data.groupId,
    });
  }
}
