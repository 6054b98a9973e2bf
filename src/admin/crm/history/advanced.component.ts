/*
 * Offers a form with one required day and asks the server to send on the member changes since
 * then. The date field writes into the form control, the control's validity enables the button,
 * and submitting hands the request to CrmCommandsService with one text key for success and one for
 * refusal.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { DateFieldComponent } from '../../../shared/date-range/date-field.component';
import { FieldErrorPipe } from '../../../shared/form-field/field-error.pipe';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { CrmCommandsService } from '../crm-commands.service';
import { CrmService } from '../crm.service';

/** Sends the CRM what members have changed before it was connected. */
@Component({
  selector: 'advanced',
  imports: [DateFieldComponent, FieldErrorPipe, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="card stack" novalidate [formGroup]="importHistoricalForm" (ngSubmit)="sync()">
      <h2>{{ 'ImportHistoricalData' | translate }}</h2>
      <p>{{ 'IncludeAllPendingUpdatesOccurredAfterFollowingDate' | translate }}:</p>
      <zn-date-field
        fieldId="crm-history-date"
        [control]="importHistoricalForm.controls.selectDate"
        [error]="importHistoricalForm.controls.selectDate | fieldError: ('date' | translate)"
        [isTyped]="true"
        [label]="'SelectDate' | translate"
      />
      <div>
        <button class="btn primary" type="submit" [disabled]="importHistoricalForm.invalid">
          {{ 'Sync' | translate }}
        </button>
      </div>
    </form>
  `,
  styles: `
    zn-date-field {
      max-inline-size: 240px;
    }
  `,
  host: { class: 'stack narrow' },
})
export class AdvancedComponent {
  private readonly crmService = inject(CrmService);
  private readonly crmCommands = inject(CrmCommandsService);

  /**
   * Starts at null, which Validators.required refuses, so the button stays disabled until the
   * field holds a day.
   */
  protected readonly importHistoricalForm = new FormGroup({
    selectDate: new FormControl<Date | null>(null, Validators.required),
  });

  protected sync(): void {
    const { selectDate } = this.importHistoricalForm.getRawValue();
    // The disabled button is the template's guard. This one holds for any other way into the
    // method, and it narrows Date | null to the Date that the request needs.
    if (selectDate) {
      this.crmCommands.run(this.crmService.addRelevantUpdatesToUsersFieldActivity(selectDate), {
        done: 'DataWillBeSentNextSync',
        refused: 'ImportFailed',
      });
    }
  }
}
