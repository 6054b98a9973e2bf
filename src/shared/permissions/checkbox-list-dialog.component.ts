import { Component, inject, signal } from '@angular/core';
import {
  MAT_DIALOG_DATA,
  MatDialog,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { injectClosing } from '../dialogs/dialog-closing';
import { SendingDirective } from '../form-field/sending.directive';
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
  /** Answers whether the choices were saved: until then the dialog stays as it is. */
  save: (choices: readonly PermissionChoice[]) => Promise<boolean>;
}

/** Decides what somebody may do. */
@Component({
  selector: 'zn-checkbox-list-dialog',
  imports: [CheckboxListComponent, MatDialogActions, MatDialogContent, MatDialogTitle, SendingDirective, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ data.titleKey | translate }}</h2>
    <mat-dialog-content [znSending]="isSaving()">
      <p class="small soft" dir="auto">{{ data.ownerKey | translate }}</p>
      <zn-checkbox-list [(choices)]="choices" />
      @if (data.hintKey; as key) {
        <p class="small soft">{{ key | translate }}</p>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button class="btn quiet" type="button" [disabled]="isSaving()" (click)="close()">
        {{ 'cancel' | translate }}
      </button>
      <button class="btn primary" type="button" [disabled]="isSaving()" (click)="save()">
        {{ 'save' | translate }}
      </button>
    </mat-dialog-actions>
  `,
})
export class CheckboxListDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<CheckboxListDialogComponent>>(MatDialogRef);

  protected readonly data = inject<CheckboxListData>(MAT_DIALOG_DATA);
  protected readonly choices = signal(this.data.choices);
  protected readonly isSaving = signal(false);
  protected readonly close = injectClosing(() => this.choices() !== this.data.choices, this.isSaving);

  protected async save(): Promise<void> {
    if (this.isSaving()) {
      return;
    }
    this.isSaving.set(true);
    const isSaved = await this.data.save(this.choices());
    this.isSaving.set(false);
    if (isSaved) {
      this.dialogRef.close();
    }
  }
}

export function injectChoosePermissions(): (data: CheckboxListData) => void {
  const dialog = inject(MatDialog);
  return (data) =>
    dialog.open<CheckboxListDialogComponent, CheckboxListData>(CheckboxListDialogComponent, { data, width: '400px' });
}
