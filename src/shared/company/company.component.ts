import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatAutocompleteModule, type MatAutocompleteSelectedEvent } from '@angular/material/autocomplete';
import { MatInput } from '@angular/material/input';
import { Subject } from 'rxjs';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { FORM_FIELD } from '../form-field/form-field';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { Company } from './company';
import { CompanySearchService } from './company-search.service';

/** Names the company that a member works for: an approved one or, where the platform allows it, a new one. */
@Component({
  selector: 'zn-company',
  imports: [FORM_FIELD, MatAutocompleteModule, MatInput, TranslatePipe],
  template: `
    <mat-form-field>
      <mat-label>{{ placeholder() }}</mat-label>
      <input
        #box
        matInput
        autocomplete="off"
        [disabled]="isDisabled()"
        [id]="id()"
        [matAutocomplete]="suggestions"
        [attr.maxlength]="maxLength()"
        [required]="required()"
        [value]="company()?.title ?? ''"
        (blur)="leave()"
        (input)="type(box.value)"
      />
      <mat-autocomplete #suggestions [displayWith]="titleOf" (optionSelected)="pick($event)">
        @for (entry of dataList(); track entry.id) {
          <mat-option [value]="entry">{{ entry.title }}</mat-option>
        }
      </mat-autocomplete>
      @if (error(); as error) {
        <mat-error>{{ error === 'isRequired' ? placeholder() : '' }} {{ error | translate }}</mat-error>
      }
    </mat-form-field>
  `,
  styles: `
    :host,
    mat-form-field {
      display: block;
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: CompanyComponent, multi: true }],
  host: { '[attr.id]': 'null' },
})
export class CompanyComponent extends ValueAccessor<Company> {
  private readonly horizontalSettings = inject(HorizontalSettingsService).horizontalSettings;

  readonly id = input('companyInput');
  readonly placeholder = input('');
  readonly required = input(false);
  readonly maxLength = input(100);
  /** Shows what is wrong before the member has been there. */
  readonly touched = input(false);
  /** The company chosen before. */
  readonly selectedValue = input<Company | null>();
  readonly onSelect = output<MatAutocompleteSelectedEvent>();
  /** Every new value, typed or chosen. */
  readonly onChange = output<Company>();

  protected readonly company = signal<Company | null>(null);
  protected readonly dataList = signal<readonly Company[]>([]);
  protected readonly titleOf = (company: Company | null) => company?.title ?? '';

  private readonly field = viewChild.required(MatInput);
  private readonly typed = new Subject<string>();
  private readonly isTouched = linkedSignal(() => this.touched());

  /** Platforms that take new companies as they come never complain of a name. */
  protected readonly error = computed(() => {
    const { id = 0, title = '' } = this.company() ?? {};
    if (!this.isTouched() || id) {
      return null;
    }
    if (!title) {
      return this.required() ? 'isRequired' : null;
    }
    return this.horizontalSettings()?.isCompaniesAutoApproved === false ? 'companyNotFound' : null;
  });

  constructor() {
    super();
    inject(CompanySearchService)
      .suggest(this.typed, 300)
      .pipe(takeUntilDestroyed())
      .subscribe((companies) => this.offer(companies));
    effect(() => {
      const field = this.field();
      field.errorState = this.error() !== null;
      field.stateChanges.next();
    });
    effect(() => {
      const company = this.selectedValue();
      if (company && company.title !== untracked(this.company)?.title) {
        untracked(() => this.set(company));
      }
    });
  }

  writeValue(company: Company | null): void {
    this.company.set(company);
  }

  protected type(title: string): void {
    this.set({ id: 0, title });
    // What follows a comma is mostly the place, which the companies' names lack.
    this.typed.next(title.split(',')[0]!);
  }

  protected pick(event: MatAutocompleteSelectedEvent): void {
    this.onSelect.emit(event);
    this.set(event.option.value as Company);
    // What was typed before the choice is not searched for any more.
    this.typed.next('');
  }

  protected leave(): void {
    this.isTouched.set(true);
    this.reportTouched();
  }

  /** A name typed in full counts as chosen. A blank at its end stays, so that the member can go on typing. */
  private offer(companies: readonly Company[]): void {
    const typed = this.company()?.title ?? '';
    this.dataList.set(companies.toSorted((a, b) => a.title.toLowerCase().localeCompare(b.title.toLowerCase())));
    const match = companies.find(({ title }) => title.trim() === typed.trim());
    if (match && this.company()?.id === 0) {
      this.set({ ...match, title: typed });
    }
  }

  private set(company: Company): void {
    this.company.set(company);
    this.report(company);
    this.onChange.emit(company);
  }
}
