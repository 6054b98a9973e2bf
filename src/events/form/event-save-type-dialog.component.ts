import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule } from '@angular/material/dialog';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { EventSaveType } from '../model/event-save-type';

/** Asks who gets an e-mail about a changed event. Closes with the answer, or with nothing when it was not saved. */
@Component({
  selector: 'event-save-type-dialog',
  imports: [MatDialogModule, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'sendEmailUpdateToEventUsers' | translate }}</h2>
    <mat-dialog-content>
      @for (choice of choices; track choice.type) {
        <label class="check">
          <input
            type="radio"
            name="saveType"
            [checked]="choice.type === saveType()"
            (change)="saveType.set(choice.type)"
          />
          {{ choice.titleKey | translate }}
        </label>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button type="button" class="btn quiet" mat-dialog-close>{{ 'cancel' | translate }}</button>
      <button type="button" class="btn primary" [disabled]="!saveType()" [mat-dialog-close]="saveType()">
        {{ 'save' | translate }}
      </button>
    </mat-dialog-actions>
  `,
})
export class EventSaveTypeDialogComponent {
  protected readonly choices = [
    { type: EventSaveType.All, titleKey: 'saveAndSendToAll' },
    { type: EventSaveType.NewAudience, titleKey: 'saveAndSendToNewAudience' },
    { type: EventSaveType.None, titleKey: 'saveWithoutSending' },
  ];
  /** The choice of the last try, if it failed. */
  protected readonly saveType = signal(inject<EventSaveType | undefined>(MAT_DIALOG_DATA));
}
