import { Component, computed, effect, inject, input, model, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormsModule, Validators } from '@angular/forms';
import type { ErrorStateMatcher } from '@angular/material/core';
import { MatInput } from '@angular/material/input';
import { catchError, EMPTY, filter, switchMap, take } from 'rxjs';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import type { Company } from '../company/company';
import { CompanySearchService } from '../company/company-search.service';
import { CompanyComponent } from '../company/company.component';
import { DateFieldComponent } from '../date-range/date-field.component';
import { FORM_FIELD } from '../form-field/form-field';
import { LocationComponent } from '../location/location.component';
import { TranslatePipe } from '../pipes/translate.pipe';
import { SelectComponent } from '../selects/select.component';
import type { EducationChange } from './education-change';
import type { EducationField } from './education-field';
import { type EducationAnswers, educationChange, educationRow, isInRegistration, noAnswers } from './education-row';

/** The profile fields that registration asks of a member's affiliations, and whether they are complete. */
@Component({
  selector: 'zn-education',
  imports: [
    CompanyComponent,
    DateFieldComponent,
    FORM_FIELD,
    FormsModule,
    LocationComponent,
    MatInput,
    SelectComponent,
    TranslatePipe,
  ],
  templateUrl: './education.component.html',
  host: { class: 'stack', '[hidden]': 'rows().length === 0' },
})
export class EducationComponent {
  private readonly companySearchService = inject(CompanySearchService);
  private readonly horizontalSettings = inject(HorizontalSettingsService).horizontalSettings;

  readonly categories = input<readonly EducationField[]>([]);
  /** The affiliations that the member chose: they decide what is shown and what is mandatory. */
  readonly userTypes = input<readonly number[]>([]);
  readonly title = input('');
  /** Marks what is missing before the member has been there. */
  readonly touched = input(false);
  /** Off to show every field whatever the affiliations say. */
  readonly isHideRelevant = input(true);
  readonly isAllSelectsMultiple = input(false);
  /** Chooses the company from a plain list of the approved ones. */
  readonly isCompanySingleSelect = input(false);
  readonly selectedCompany = input<Company | null>(null);
  /** What free texts start with. */
  readonly jobTitleDefaultValue = input('');
  /** Tell the element ids of several blocks on one page apart. */
  readonly basicProfileIndex = input('');
  readonly otherEducationIndex = input('');
  /** Handed in again, they bring back what was entered. */
  readonly answers = model(noAnswers);
  readonly onChanged = output<EducationChange>();

  protected readonly rows = computed(() => {
    const userTypes = this.userTypes();
    return this.categories()
      .filter((field) => !this.isHideRelevant() || isInRegistration(field, userTypes))
      .map((field) => educationRow(field, userTypes));
  });
  protected readonly dates = computed(() => {
    const days = this.days();
    const controls = this.rows()
      .filter(({ isDate }) => isDate)
      .map(({ id, isMandatory }) => {
        const day = days[id];
        return [id, new FormControl(day ? new Date(day) : null, isMandatory ? Validators.required : null)] as const;
      });
    return Object.fromEntries(controls);
  });
  protected readonly company = computed(() => {
    const { company } = this.answers();
    return company === undefined ? this.selectedCompany() : company;
  });

  private readonly days = computed(() => this.answers().dates, { equal: isSame });
  private readonly change = computed(
    () => {
      const startText = this.jobTitleDefaultValue();
      const startTexts = startText && Object.fromEntries(this.rows().map(({ id }) => [id, startText]));
      const answers = this.answers();
      const company = this.company();
      const change = educationChange(this.rows(), { ...answers, texts: { ...startTexts, ...answers.texts }, company });
      // A plain list of companies reports the id alone.
      return company && this.isCompanySingleSelect() ? { ...change, company: company.id } : change;
    },
    // A page that builds its lists anew with every change must not hear of the same answers for ever.
    { equal: isSame },
  );

  protected readonly companies = toSignal(
    toObservable(this.isCompanySingleSelect).pipe(
      filter(Boolean),
      take(1),
      switchMap(() => this.companySearchService.search(null).pipe(catchError(() => EMPTY))),
    ),
    { initialValue: [] },
  );
  protected readonly CategoryFieldType = CategoryFieldType;
  /** Missing answers are marked when the page says so. */
  protected readonly whenMissing = computed((): ErrorStateMatcher => {
    const isTold = this.touched();
    return { isErrorState: (control) => isTold && Boolean(control?.invalid) };
  });
  protected readonly minDate = new Date(1901, 0, 1);
  protected readonly maxDate = new Date(new Date().getFullYear() - 1, 11, 31);
  protected readonly dateFormat = computed(() => (this.horizontalSettings()?.dateFormat ?? 'DD/MM/YYYY').toUpperCase());

  constructor() {
    effect(() => this.onChanged.emit(this.change()));
  }

  protected write(id: number, text: string): void {
    this.answer({ texts: { ...this.answers().texts, [id]: text } });
  }

  protected pickDate(id: number, date: Date | null): void {
    this.answer({ dates: { ...this.answers().dates, [id]: date?.toDateString() ?? '' } });
  }

  protected choose(id: number, chosen: unknown): void {
    this.answer({ choices: { ...this.answers().choices, [id]: [chosen ?? []].flat() as number[] } });
  }

  protected chooseCompany(id: unknown): void {
    this.answer({ company: this.companies().find((company) => company.id === id) ?? null });
  }

  protected answer(change: Partial<EducationAnswers>): void {
    this.answers.update((answers) => ({ ...answers, ...change }));
  }
}

const isSame = (a: unknown, b: unknown): boolean => JSON.stringify(a) === JSON.stringify(b);
