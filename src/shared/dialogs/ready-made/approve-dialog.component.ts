/*
 * Draws a question from the data given to the dialog service and turns the pressed button into the
 * dialog's result. `injectAsk` opens it and passes that result on as a promise. The two answers
 * close with true and false, while the cross closes with undefined, so a caller can tell a refusal
 * from a dialog that was merely dismissed. Parts without a text or a key are left out, except the
 * buttons, which have default labels.
 */
import { Component, inject } from '@angular/core';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../pipes/translate.pipe';
import { type ApproveDialogData } from './approve-dialog-data';

/** A question opened by the dialog service. It closes with true, false, or nothing. */
@Component({
  selector: 'zn-approve-dialog',
  imports: [MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle, MatIcon, TranslatePipe],
  template: `
    @if (data.hasXButton) {
      <button type="button" class="icon-btn" [aria-label]="'close' | translate" [mat-dialog-close]="undefined">
        <mat-icon class="i">close</mat-icon>
      </button>
    }
    @if (data.dialogTitle || data.dialogTitleKey) {
      <h2 mat-dialog-title>{{ data.dialogTitle || (data.dialogTitleKey | translate) }}</h2>
    }
    <mat-dialog-content>
      @if (data.dialogContent || data.dialogContentKey) {
        <p>{{ data.dialogContent || (data.dialogContentKey | translate) }}</p>
      }
      @if (data.dialogCaption || data.dialogCaptionKey) {
        <p class="strong">{{ data.dialogCaption || (data.dialogCaptionKey | translate) }}</p>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      @if (data.cancelable !== false) {
        <button type="button" class="btn quiet" (click)="cancelDialog()">
          {{ data.cancelButtonTextKey || 'cancelUpperCase' | translate }}
        </button>
      }
      <button type="button" class="btn primary" [class.danger]="data.isWarning" (click)="save()">
        {{ data.approveButtonText || (data.approveButtonTextKey || 'approve' | translate) }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    p {
      white-space: pre-line;
    }

    .icon-btn {
      position: absolute;
      inset-block-start: var(--s-3);
      inset-inline-end: calc(var(--s-6) - 10px);
      z-index: 1;

      + [mat-dialog-title] {
        padding-inline-end: var(--s-12);
      }
    }
  `,
  host: { '[attr.id]': 'data.id' },
})
export class ApproveDialogComponent {
  /**
   * Material injects null when the dialog is opened without data. The empty object then still
   * gives a working question: no title or content, an approve button, and a cancel button, because
   * `cancelable` is undefined and not false.
   */
  protected readonly data = inject<ApproveDialogData | null>(MAT_DIALOG_DATA) ?? {};
  private readonly dialogRef = inject<MatDialogRef<ApproveDialogComponent, boolean>>(MatDialogRef);

  protected save(): void {
    // Callers act on this value: `injectAskReplaceOrAdd` goes on with replacing a list only when
    // it gets a truthy result.
    this.dialogRef.close(true);
  }

  protected cancelDialog(): void {
    // False and not an empty close, since for some questions the second answer changes something
    // too.
    this.dialogRef.close(false);
  }
}
