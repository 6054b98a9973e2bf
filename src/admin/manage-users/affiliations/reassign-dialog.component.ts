/*
 * Shows a form in a Material dialog with one required choice, the user type that takes over the
 * members. The caller hands in the user type to be deleted and the possible targets as dialog
 * data, and reads the chosen id from the result of the closed dialog. Nothing is moved or deleted
 * here; that is left to the caller.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { MatSelect } from '@angular/material/select';
import { LanguageService } from '../../../core/translations/language.service';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { UserTypeItem } from './user-type-permissions';

export interface ReassignData {
  userType: UserTypeItem;
  /**
   * Offered as they are, in this order. The caller has to leave out `userType` itself, as nothing
   * here filters it.
   */
  others: readonly UserTypeItem[];
}

/** Asks where the members of an affiliation go before it is deleted. Closes with the id of another one, or nothing. */
@Component({
  selector: 'reassign-dialog',
  imports: [
    FORM_FIELD,
    MatDialogActions,
    MatDialogContent,
    MatDialogTitle,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <form novalidate [formGroup]="reassignUserTypeForm" (ngSubmit)="submit()">
      <h2 mat-dialog-title>{{ 'reassignTitle' | translate }}</h2>
      <mat-dialog-content>
        <div class="stack">
          <p>
            <bdi class="strong">{{ data.userType.translationKey | translate }}</bdi>: {{ message }}
          </p>
          <mat-form-field>
            <mat-label>{{ 'newAffiliation' | translate }}</mat-label>
            <mat-select formControlName="reassignUserType">
              @for (userType of data.others; track userType.id) {
                <mat-option [value]="userType.id">{{ userType.translationKey | translate }}</mat-option>
              }
            </mat-select>
            <mat-error>{{ 'fieldIsRequired' | translate }}</mat-error>
          </mat-form-field>
          <p class="small soft">{{ 'ThisActionCannotBeUndone' | translate }}</p>
        </div>
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button class="btn quiet" type="button" (click)="dialogRef.close()">{{ 'cancel' | translate }}</button>
        <button class="btn primary danger" type="submit">{{ 'btnReassignSubmit' | translate }}</button>
      </mat-dialog-actions>
    </form>
  `,
})
export class ReassignDialogComponent {
  /**
   * Has to stay above `message`, which reads it while the fields are being set up.
   */
  protected readonly data = inject<ReassignData>(MAT_DIALOG_DATA);
  protected readonly dialogRef = inject<MatDialogRef<ReassignDialogComponent, number>>(MatDialogRef);
  /**
   * Worked out once when the dialog opens, so the count does not follow later changes.
   */
  protected readonly message = inject(LanguageService).translateParameterized('reassignUsersMessage', [
    String(this.data.userType.membersCount),
    'categoryFieldsTableHeaderUserType',
    'categoryFieldsTableHeaderUserType',
  ]);
  /**
   * Starts at null so that no target is preselected, which `Validators.required` reports as an
   * error.
   */
  protected readonly reassignUserTypeForm = new FormGroup({
    reassignUserType: new FormControl<number | null>(null, Validators.required),
  });

  /**
   * Also runs while nothing is chosen, as the button is not disabled. The dialog then stays open,
   * and the attempt makes the field show its error.
   */
  protected submit(): void {
    const { reassignUserType } = this.reassignUserTypeForm.getRawValue();
    // Compares with null, not for truthiness, so that an id of 0 would count as a choice too.
    if (reassignUserType !== null) {
      this.dialogRef.close(reassignUserType);
    }
  }
}
