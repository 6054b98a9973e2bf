import { Component, inject, signal } from '@angular/core';
import {
  MAT_DIALOG_DATA,
  MatDialog,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import { injectClosing } from '../dialogs/dialog-closing';
import { TranslatePipe } from '../pipes/translate.pipe';
import { CheckboxListComponent } from './checkbox-list.component';
import type { PermissionChoice } from './permission-choice';

export interface CheckboxListData {
  titleKey: string;
  /** Text key of whose permissions they are. */
  ownerKey: string;
  choices: readonly PermissionChoice[];
  /** Text key of what follows from a choice. */
  hintKey?: string;
}

/** Decides what somebody may do. It closes with the new choices, or with nothing when they were not saved. */
@Component({
  selector: 'zn-checkbox-list-dialog',
  imports: [CheckboxListComponent, MatDialogActions, MatDialogContent, MatDialogTitle, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ data.titleKey | translate }}</h2>
    <mat-dialog-content>
      <p class="small soft" dir="auto">{{ data.ownerKey | translate }}</p>
      <zn-checkbox-list [(choices)]="choices" />
      @if (data.hintKey; as key) {
        <p class="small soft">{{ key | translate }}</p>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button class="btn quiet" type="button" (click)="close()">{{ 'cancel' | translate }}</button>
      <button class="btn primary" type="button" (click)="dialogRef.close(choices())">{{ 'save' | translate }}</button>
    </mat-dialog-actions>
  `,
})
export class CheckboxListDialogComponent {
  protected readonly data = inject<CheckboxListData>(MAT_DIALOG_DATA);
  protected readonly dialogRef =
    inject<MatDialogRef<CheckboxListDialogComponent, readonly PermissionChoice[]>>(MatDialogRef);
  protected readonly choices = signal(this.data.choices);
  protected readonly close = injectClosing(() => this.choices() !== this.data.choices);
}

/** Opens the dialog and answers with the new choices, or with nothing when they were not saved. */
export function injectChoosePermissions(): (
  data: CheckboxListData,
) => Promise<readonly PermissionChoice[] | undefined> {
  const dialog = inject(MatDialog);
  return (data) =>
    firstValueFrom(
      dialog
        .open<CheckboxListDialogComponent, CheckboxListData, readonly PermissionChoice[]>(CheckboxListDialogComponent, {
          data,
          width: '400px',
        })
        .afterClosed(),
    );
}
