import { Component, effect, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef, MatDialogState } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { UsersService } from '../../core/member/users.service';
import { LanguageService } from '../../core/translations/language.service';
import { RequestStatus } from '../../profile/model/request-status';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { declineTexts } from './decline-texts';
import type { MentoringRelationship } from './mentoring-relationship';
import { UserMentoringService } from './user-mentoring.service';

/** Declines a request with a message. Answers whether it did. */
@Component({
  selector: 'decline-dialog',
  imports: [
    FieldErrorPipe,
    FORM_FIELD,
    MatDialogModule,
    MatIcon,
    MatInput,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <div class="dialog-head">
      <h2 mat-dialog-title dir="auto">{{ texts.subject }}</h2>
      <button type="button" class="icon-btn" [attr.aria-label]="'close' | translate" (click)="close()">
        <mat-icon class="i">close</mat-icon>
      </button>
    </div>
    <div class="dialog-body" [znSending]="isSending()">
      @let label = 'message' | translate;
      <mat-form-field>
        <mat-label>{{ label }}</mat-label>
        <textarea
          matInput
          cdkFocusInitial
          dir="auto"
          rows="9"
          [formControl]="message"
          [placeholder]="'youCanAddAShortMessage' | translate"
        ></textarea>
        <mat-error>{{ message | fieldError: label }}</mat-error>
      </mat-form-field>
    </div>
    <div class="dialog-foot">
      <button type="button" class="btn quiet" (click)="close()">{{ 'cancel' | translate }}</button>
      <button type="button" class="btn danger primary" [disabled]="isSending()" (click)="decline()">
        {{ 'decline' | translate }}
      </button>
    </div>
  `,
})
export class DeclineDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<DeclineDialogComponent, boolean>>(MatDialogRef);
  private readonly request = inject<MentoringRelationship>(MAT_DIALOG_DATA);
  private readonly userMentoringService = inject(UserMentoringService);
  private readonly languageService = inject(LanguageService);

  protected readonly texts = declineTexts(this.request, inject(UsersService).currentUser()?.firstName ?? '', (key) =>
    this.languageService.translate(key),
  );
  protected readonly message = new FormControl(this.texts.message, {
    nonNullable: true,
    validators: Validators.required,
  });
  protected readonly isSending = signal(false);
  protected readonly close = injectClosing(() => this.message.dirty, this.isSending);

  constructor() {
    const { mentoringRelationshipId: id } = this.request;
    effect(() => {
      const isWaiting = this.userMentoringService
        .mentoringRequests()
        ?.some((one) => one.mentoringRelationshipId === id && one.requestStatus === RequestStatus.Pending);
      // The other member has taken it back.
      if (isWaiting === false && this.dialogRef.getState() === MatDialogState.OPEN) {
        this.dialogRef.close();
      }
    });
  }

  /** What was written stays until the back end has it. */
  protected decline(): void {
    if (this.message.invalid || this.isSending()) {
      this.message.markAsTouched();
      return;
    }
    this.isSending.set(true);
    this.userMentoringService
      .updateRequest(this.request, RequestStatus.Declined, this.message.value)
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({ next: () => this.dialogRef.close(true), error: failureIsTold });
  }
}
