import { Component, effect, inject, input } from '@angular/core';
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

  constructor() {
    // What is being typed stays when something else of the company is saved meanwhile.
    effect(() => {
      const { externalId } = this.company();
      if (this.field.pristine) {
        this.field.reset(externalId ?? '');
      }
    });
  }

  protected save(): void {
    const company = this.company();
    const externalId = this.field.value;
    this.eventLogService.log('adminend', 'company_id_add', { target: `Add company id: ${company.id}` });
    if (this.pendingCompaniesService.isExternalIdTaken(company, externalId)) {
      this.field.setErrors({ taken: true });
    } else {
      this.pendingCompaniesService.addCompanyExternalId(company, externalId).subscribe({
        next: () => {
          if (this.field.value === externalId) {
            this.field.markAsPristine();
          }
        },
        error: failureIsTold,
      });
    }
  }
}
