import { Component, DestroyRef, effect, inject, input, linkedSignal, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  type ValidationErrors,
  type Validator,
} from '@angular/forms';
import { MatAutocompleteModule } from '@angular/material/autocomplete';
import { MatInput } from '@angular/material/input';
import { catchError, EMPTY, Subject, switchMap } from 'rxjs';
import { CompaniesService } from '../../core/companies/companies.service';
import { FORM_FIELD } from '../form-field/form-field';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { Company } from './company';
import { CompanySearchService } from './company-search.service';

/** A form control for one approved company; its value is a list with the company's id, or an empty one. */
@Component({
  selector: 'groups-company',
  imports: [FORM_FIELD, MatAutocompleteModule, MatInput, TranslatePipe],
  templateUrl: './groups-company.component.html',
  styles: `
    :host,
    mat-form-field {
      display: block;
    }
  `,
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: GroupsCompanyComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: GroupsCompanyComponent, multi: true },
  ],
})
export class GroupsCompanyComponent extends ValueAccessor<number[]> implements Validator {
  readonly required = input<unknown>(false);
  /** A name that the page holds although no approved company has it. */
  readonly customCompanyName = input('');
  readonly placeholder = input('Company');
  readonly onCompanyNameInserted = output<string>();

  private readonly typed = new Subject<string>();
  private readonly written = new Subject<number>();
  private isTyped = false;
  /** The field was left with a name that was not chosen. */
  private readonly isUnknown = signal(false);
  private readonly field = viewChild.required(MatInput);
  private control?: AbstractControl;

  protected readonly companies = toSignal(inject(CompanySearchService).suggest(this.typed, 500));
  protected readonly text = linkedSignal(() => this.customCompanyName());
  protected readonly titleOf = (company: Company | null) => company?.title ?? '';

  constructor() {
    super();
    const companiesService = inject(CompaniesService);
    this.written
      .pipe(
        switchMap((id) => (id ? companiesService.getCompanyById(id).pipe(catchError(() => EMPTY)) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((company) => {
        // The member may have typed meanwhile.
        if (company && !this.isTyped) {
          this.text.set([company.name, company.address].filter(Boolean).join(', '));
        }
      });
    effect(() => {
      const field = this.field();
      field.errorState = this.isUnknown();
      field.stateChanges.next();
    });
    // A form that outlives the field must not be held up by a name that nobody sees any more.
    inject(DestroyRef).onDestroy(() => this.control?.updateValueAndValidity({ emitEvent: false }));
  }

  /** Without a company the field still shows a name that the page holds. */
  writeValue(companyIds: readonly number[] | null): void {
    const id = companyIds?.[0] ?? 0;
    this.isTyped = false;
    this.isUnknown.set(false);
    this.written.next(id);
    if (!id) {
      this.text.set(this.customCompanyName());
    }
  }

  /** A name that nobody chose stands for no company. */
  validate(control: AbstractControl): ValidationErrors | null {
    this.control = control;
    return this.isUnknown() ? { unknownCompany: true } : null;
  }

  protected type(name: string): void {
    this.isTyped = true;
    if (this.isUnknown()) {
      this.isUnknown.set(false);
      this.control?.updateValueAndValidity();
    }
    this.text.set(name);
    this.onCompanyNameInserted.emit(name);
    this.typed.next(name);
  }

  protected pick({ id, title }: Company): void {
    this.isTyped = false;
    this.isUnknown.set(false);
    this.text.set(title);
    this.report([id]);
  }

  protected leave(): void {
    this.reportTouched();
    if (this.isTyped && !this.customCompanyName()) {
      this.isUnknown.set(Boolean(this.text().trim()));
      this.report([]);
    }
  }
}
