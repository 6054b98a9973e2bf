/*
 * Keeps a reactive form with the criteria for one side and reports its whole value after every
 * change. The form is built from the options, one control for each category field, and filled once
 * with what was chosen before. After that the form is the source and the parent merely stores what
 * it hears. The parent calls check before a search; if something is invalid, the folded sections
 * that contain errors are opened and the first error gets the focus.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  untracked,
} from '@angular/core';
import { FormControl, FormGroup, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatSelect } from '@angular/material/select';
import { isHeld } from '../../../core/saving/hold';
import { LanguageService } from '../../../core/translations/language.service';
import { countIn, FilterSectionComponent } from '../../../directory/filter/filter-section.component';
import { type Choice, type FilterSection, filterSections } from '../../../directory/filter/filter-sections';
import { DirectoryCompanyComponent } from '../../../shared/company/directory-company.component';
import { focusFirstError } from '../../../shared/form-field/focus-first-error';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { LocationComponent } from '../../../shared/location/location.component';
import type { LocationRecord } from '../../../shared/location/location-record';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import type { MatchingOptions } from '../matching.service';
import { MatchingStatusType } from '../model/matching-filter';
import type { MatchingAudience, MatchingFilterForm } from '../model/matching-side';
import { offerListsOf } from './side-filter';

/** Of the lists of offers, which are never on both sides. The others are called after their attribute. */
const offerIds: Record<string, string> = {
  mentoringOffering: 'mentor-offering-filter',
  mentoringSeeking: 'mentor-seeking-filter',
};

/**
 * A missing list becomes an empty one, so every control made here holds an array and its length
 * can be read without a check for null.
 */
const ids = (chosen: readonly number[] = []) => new FormControl(chosen, { nonNullable: true });

/** By what the people of a side are found. Each change is told at once. */
@Component({
  selector: 'matching-filter',
  imports: [
    DirectoryCompanyComponent,
    FilterSectionComponent,
    FORM_FIELD,
    LocationComponent,
    MatIcon,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './matching-filter.component.html',
  host: { class: 'folds' },
})
export class MatchingFilterComponent {
  private readonly languageService = inject(LanguageService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  readonly audience = input.required<MatchingAudience>();
  readonly options = input.required<MatchingOptions>();
  /** What was chosen before. */
  readonly matchingFilterForm = input<MatchingFilterForm | null>(null);
  readonly updateMatchingFilter = output<MatchingFilterForm>();

  /** Two sides can be on show. */
  protected readonly idEnd = computed(() => (this.audience() === 'mentors' ? '_1' : ''));
  /**
   * A list of offers has a fixed id. Any other name is put together: a field called skills becomes
   * categoryField_skills-filter_1 for mentors and categoryField_skills-filter for the other
   * audiences, so two cards on one page do not share an id.
   */
  protected readonly fieldId = ({ name }: Choice): string =>
    offerIds[name] ?? `categoryField_${name}-filter${this.idEnd()}`;
  protected readonly statuses = [
    { value: MatchingStatusType.All, labelKey: 'all' },
    { value: MatchingStatusType.Matched, labelKey: 'matchingStatus_Matched' },
    { value: MatchingStatusType.Unmatched, labelKey: 'matchingStatus_Unmatched' },
  ];
  /**
   * Depends on the options alone. Each change that is emitted comes back through the input, and if
   * that were tracked, every keystroke would replace the form and the controls the member is
   * working in.
   */
  protected readonly form = computed(() => {
    const { categoryFields } = this.options();
    return formOf(
      untracked(this.matchingFilterForm),
      categoryFields.map(({ categoryFieldId }) => String(categoryFieldId)),
    );
  });
  /** A place is being looked up. */
  readonly isHeld = computed(() => isHeld(this.form()));
  protected readonly userTypes = computed(() =>
    this.options().userTypes.map(({ id, eTranslationId }) => ({
      id,
      title: this.languageService.translate(eTranslationId),
    })),
  );
  protected readonly sections = computed(() => {
    const { additionalSettings, ...options } = this.options();
    const lists = offerListsOf[this.audience()];
    // A list that does not belong to this audience is passed on empty instead of being left out,
    // so the shape that filterSections receives stays the same.
    const offered = (list: 'mentoringOffering' | 'mentoringSeeking') =>
      lists.includes(list) ? additionalSettings[list] : [];
    return filterSections(
      {
        ...options,
        additionalSettings: {
          willingToHelpOffering: [],
          willingToHelpSeeking: [],
          mentoringOffering: offered('mentoringOffering'),
          mentoringSeeking: offered('mentoringSeeking'),
        },
      },
      (key) => this.languageService.translate(key),
    );
  });

  constructor() {
    // New options bring a new form. The cleanup then drops the subscription to the old one before
    // the new one is followed, so only the current form reports. The raw value is sent because it
    // also includes disabled controls.
    effect((onCleanup) => {
      const form = this.form();
      const changes = form.valueChanges.subscribe(() => this.updateMatchingFilter.emit(form.getRawValue()));
      onCleanup(() => changes.unsubscribe());
    });
  }

  /**
   * Says whether each company and place was chosen, and otherwise leads to the first that was not: left out of the
   * search, it would let everybody through.
   */
  check(): boolean {
    const isValid = this.form().valid;
    if (!isValid) {
      // Waits for the next rendering, so that the marks of invalid fields are in the page before
      // they are looked for. The injector is passed along because check is called outside an
      // injection context.
      afterNextRender(() => this.leadToError(), { injector: this.injector });
    }
    return isValid;
  }

  protected countIn(section: FilterSection): number {
    // This is the imported function of the same name, not a call of the method itself.
    return countIn(this.form().controls, section);
  }

  protected countOfGeneral(): number {
    const { groupIds, userTypeIds, location } = this.form().getRawValue();
    // A place counts as one, and only once it has an address: two groups, one user type and a
    // place give 4.
    return groupIds.length + userTypeIds.length + (location.formattedAddress ? 1 : 0);
  }

  private leadToError(): void {
    // Sections have to be open first, since a field inside a closed one cannot take the focus. A
    // section that is already open stays open, even without an error.
    this.host
      .querySelectorAll('details')
      .forEach((section) => (section.open ||= !!section.querySelector('.ng-invalid')));
    focusFirstError(this.host);
  }
}

/**
 * The controls for category fields follow the ids that are offered now. An earlier choice for a
 * field that is no longer offered is dropped, and a field without an earlier choice starts empty.
 */
function formOf(chosen: MatchingFilterForm | null, fieldIds: readonly string[]) {
  return new FormGroup({
    matchingStatusId: new FormControl(chosen?.matchingStatusId ?? MatchingStatusType.All, { nonNullable: true }),
    groupIds: ids(chosen?.groupIds),
    userTypeIds: ids(chosen?.userTypeIds),
    location: new FormControl<LocationRecord>(chosen?.location ?? {}, { nonNullable: true }),
    companyIds: ids(chosen?.companyIds),
    additionalSettingIds: new FormGroup({
      mentoringOffering: ids(chosen?.additionalSettingIds.mentoringOffering),
      mentoringSeeking: ids(chosen?.additionalSettingIds.mentoringSeeking),
    }),
    categoryFields: new FormRecord(
      Object.fromEntries(fieldIds.map((fieldId) => [fieldId, ids(chosen?.categoryFields[fieldId])])),
    ),
  });
}
