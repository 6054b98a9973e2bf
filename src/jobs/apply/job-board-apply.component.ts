import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { FileUploadInputComponent } from '../../shared/files/file-upload-input.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

export interface JobApplication {
  text: string;
  cv: File | null;
  coverLetter: File | null;
}

export interface JobToApplyFor {
  /** The recruiter's own number. */
  id: string | null;
  name: string;
  send(application: JobApplication): Observable<unknown>;
}

/** Writes to an employer. It closes with true once the application has left; until then nothing typed is lost. */
@Component({
  selector: 'job-board-apply',
  imports: [FileUploadInputComponent, MatDialogModule, MatIcon, SendingDirective, TranslatePipe],
  templateUrl: './job-board-apply.component.html',
})
export class JobBoardApplyComponent {
  private readonly dialogRef = inject<MatDialogRef<JobBoardApplyComponent, boolean>>(MatDialogRef);

  protected readonly job = inject<JobToApplyFor>(MAT_DIALOG_DATA);
  protected readonly letterLength = 300;
  protected readonly fileTypes = '.pdf,.doc,.docx';
  protected readonly text = signal('');
  protected readonly cv = signal<File | null>(null);
  protected readonly coverLetter = signal<File | null>(null);
  protected readonly isRefused = signal(false);
  protected readonly isSending = signal(false);
  protected readonly close = injectClosing(() => this.hasContent(), this.isSending);

  protected hasContent(): boolean {
    return Boolean(this.text().trim() || this.cv() || this.coverLetter());
  }

  protected onApply(): void {
    this.isRefused.set(!this.hasContent());
    if (this.isRefused() || this.isSending()) {
      return;
    }
    this.isSending.set(true);
    this.job
      .send({ text: this.text().trim(), cv: this.cv(), coverLetter: this.coverLetter() })
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({ next: () => this.dialogRef.close(true), error: failureIsTold });
  }
}
