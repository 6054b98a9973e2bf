/*
 * Asks for a confirmation that names the member, and closes with true from the delete button
 * alone. The checkbox writes into the page's isDeletionTold signal at once, so the dialog's result
 * need not carry it and the opener reads it after closing.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { nameOf } from '../model/profile-fields';
import type { ProfilePage } from './profile-page';

/** Asks before a member's account goes, and whether the member hears of it. */
@Component({
  selector: 'delete-user-dialog',
  imports: [MatDialogModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'deleteUser' | translate }}</h2>
    <mat-dialog-content class="stack">
      <p>{{ 'deleteUserMessage' | translate: '' : [{ replace: '#UserFullName#', with: name }] }}</p>
      <label class="check">
        <input
          #notify
          type="checkbox"
          [checked]="page.isDeletionTold()"
          (change)="page.isDeletionTold.set(notify.checked)"
        />{{ 'sendEmailNotificationToUser' | translate }}
      </label>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button class="btn quiet" mat-dialog-close type="button">{{ 'cancel' | translate }}</button>
      <button class="btn danger primary" type="button" [mat-dialog-close]="true">
        {{ 'delete' | translate }}
      </button>
    </mat-dialog-actions>
  `,
})
export class DeleteUserDialogComponent {
  /**
   * The opener hands over its own page as dialog data, so both sides work on the same signal.
   */
  protected readonly page = inject<ProfilePage>(MAT_DIALOG_DATA);
  /**
   * Read once, when the dialog is made; page has to be declared first, as fields are set in order.
   */
  protected readonly name = nameOf(this.page.profile());
}
