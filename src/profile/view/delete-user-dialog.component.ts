import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Asks before a member's account goes, and whether the member hears of it. */
@Component({
  selector: 'delete-user-dialog',
  imports: [MatDialogModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'deleteUser' | translate }}</h2>
    <mat-dialog-content class="stack">
      <p>{{ 'deleteUserMessage' | translate: '' : [{ replace: '#UserFullName#', with: name }] }}</p>
      <label class="check">
        <input #notify checked type="checkbox" />{{ 'sendEmailNotificationToUser' | translate }}
      </label>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button class="btn quiet" mat-dialog-close type="button">{{ 'cancel' | translate }}</button>
      <button class="btn danger primary" type="button" [mat-dialog-close]="{ sendNotification: notify.checked }">
        {{ 'delete' | translate }}
      </button>
    </mat-dialog-actions>
  `,
})
export class DeleteUserDialogComponent {
  protected readonly name = inject<string>(MAT_DIALOG_DATA);
}
