/*
 * Edits the external id of one company. What is typed goes to the service at once and comes back
 * through `text`, so it outlives the field when a search hides the row. Leaving the field saves
 * it, unless another company has the same id or nothing has changed.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { LanguageService } from '../../../../core/translations/language.service';
import { EventLogService } from '../../../../core/usage-events/event-log.service';
import { FORM_FIELD } from '../../../../shared/form-field/form-field';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import type { CompanyRecord } from './company-record';
import { PendingCompaniesService } from './pending-companies.service';

/** The id by which other systems know a company. No two companies share one. */
@Component({
  selector: 'company-external-id',
  imports: [FORM_FIELD, MatInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <mat-form-field>
      <input
        #input
        matInput
        autocapitalize="off"
        autocomplete="off"
        autocorrect="off"
        dir="auto"
        maxlength="100"
        spellcheck="false"
        [attr.aria-label]="('id' | translate) + ': ' + company().name"
        [formControl]="field"
        [placeholder]="'addID' | translate"
        (blur)="save()"
        (input)="type(input.value)"
      />
      <mat-error>{{ languageService.translateParameterized('isAlreadyExistMessage', ['id']) }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: grid;
      min-inline-size: 100px;
    }
  `,
})
export class CompanyExternalIdComponent {
  private readonly pendingCompaniesService = inject(PendingCompaniesService);
  private readonly eventLogService = inject(EventLogService);
  protected readonly languageService = inject(LanguageService);

  readonly company = input.required<CompanyRecord>();

  protected readonly field = new FormControl('', { nonNullable: true });
  private readonly text = computed(() => this.pendingCompaniesService.textOf(this.company(), 'externalId'));

  constructor() {
    // Brings the field in line with the service, at the start and when the text changes from
    // elsewhere. While somebody types, both are equal already and the field is left alone.
    effect(() => {
      const text = this.text();
      if (this.field.value !== text) {
        // This comes before the check for a taken id, because `setValue` validates anew and would
        // wipe out an error set by hand. The check is untracked so that what it reads does not run
        // the effect again.
        this.field.setValue(text);
        // What another company has was refused before a search hid the field.
        untracked(() => text !== this.company().externalId && this.refuseTaken());
      }
    });
  }

  protected type(externalId: string): void {
    this.pendingCompaniesService.type(this.company(), 'externalId', externalId);
  }

  /** Whoever only passes through the field leaves what others have entered meanwhile. */
  protected save(): void {
    const company = this.company();
    this.eventLogService.log('adminend', 'company_id_add', { target: `Add company id: ${company.id}` });
    // The check for a taken id comes first, so its error is shown even if there is nothing to
    // save. A refused id stays in the field and with the service, ready to be corrected.
    if (!this.refuseTaken() && this.pendingCompaniesService.isUnsaved(company, 'externalId')) {
      this.pendingCompaniesService.addCompanyExternalId(company, this.field.value).subscribe({ error: failureIsTold });
    }
  }

  /** Says so when another company has the id. */
  private refuseTaken(): boolean {
    const isTaken = this.pendingCompaniesService.isExternalIdTaken(this.company(), this.field.value);
    if (isTaken) {
      // Material shows an error only once a field is touched, which a field that has just been
      // filled by the effect is not.
      this.field.markAsTouched();
      // No validator stands behind this error: it lasts until the value changes, as the control
      // then validates anew.
      this.field.setErrors({ taken: true });
    }
    return isTaken;
  }
}
