/*
 * Hands the dialog's data to its template and closes with a result that depends on the button:
 * true for confirming, a number for one of the caller's own buttons, nothing for cancelling.
 * Callers have to expect all three.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { TranslatePipe } from '../../pipes/translate.pipe';
import type { SmallDialogData } from './small-dialog-data';

/** A short question opened by the dialog service. It closes with true, with the index of the chosen button, or nothing. */
@Component({
  selector: 'zn-dialog-small',
  imports: [MatDialogModule, MatIcon, SafeHtmlPipe, TranslatePipe],
  templateUrl: './dialog-small.component.html',
  styleUrl: './centred-dialog.scss',
})
export class DialogSmallComponent {
  protected readonly data = inject<SmallDialogData | null>(MAT_DIALOG_DATA) ?? {};
  /**
   * The same default as in `injectAskReplaceOrAdd`, which builds its focus selector from this
   * prefix.
   */
  protected readonly id = this.data.id ?? 'dialog';
  private readonly dialogRef = inject<MatDialogRef<DialogSmallComponent, true | number>>(MatDialogRef);

  protected onDialogConfirm(): void {
    this.dialogRef.close(true);
  }

  protected onDialogCancel(): void {
    this.dialogRef.close();
  }

  /**
   * `injectAskReplaceOrAdd` gives three buttons and reads 0 as replace, 1 as add, and 2, its
   * cancel button, as no answer.
   */
  protected onClickButton(index: number): void {
    this.dialogRef.close(index);
  }
}
