import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { MatInput } from '@angular/material/input';
import { providePlatformDates } from '../../../shared/date-range/platform-dates';
import { FieldErrorPipe } from '../../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { CrmCommandsService } from '../crm-commands.service';
import { CrmService } from '../crm.service';

/** Sends the CRM what members have changed before it was connected. */
@Component({
  selector: 'advanced',
  imports: [FORM_FIELD, FieldErrorPipe, MatDatepickerModule, MatInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="card stack" novalidate [formGroup]="importHistoricalForm" (ngSubmit)="sync()">
      <h2>{{ 'ImportHistoricalData' | translate }}</h2>
      <p>{{ 'IncludeAllPendingUpdatesOccurredAfterFollowingDate' | translate }}:</p>
      <mat-form-field>
        <mat-label>{{ 'SelectDate' | translate }}</mat-label>
        <input matInput autocomplete="off" formControlName="selectDate" id="crm-history-date" [matDatepicker]="days" />
        <mat-datepicker-toggle matIconSuffix [for]="days" />
        <mat-datepicker #days />
        <mat-error>
          {{ importHistoricalForm.controls.selectDate | fieldError: ('date' | translate) }}
        </mat-error>
      </mat-form-field>
      <div>
        <button class="btn primary" type="submit" [disabled]="importHistoricalForm.invalid">
          {{ 'Sync' | translate }}
        </button>
      </div>
    </form>
  `,
  styles: `
    mat-form-field {
      max-inline-size: 240px;
    }
  `,
  providers: [providePlatformDates()],
  host: { class: 'stack narrow' },
})
export class AdvancedComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmCommands = inject(CrmCommandsService);

  protected readonly importHistoricalForm = new FormGroup({
    selectDate: new FormControl<Date | null>(null, Validators.required),
  });

  protected sync(): void {
    const { selectDate } = this.importHistoricalForm.getRawValue();
    if (selectDate) {
      this.crmCommands.run(this.crmService.addRelevantUpdatesToUsersFieldActivity(selectDate), {
        done: 'DataWillBeSentNextSync',
        refused: 'ImportFailed',
      });
    }
  }
}
