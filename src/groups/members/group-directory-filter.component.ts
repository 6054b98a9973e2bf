import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, DestroyRef, inject, input, type OnInit, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type FormControl, FormRecord, NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { MatInput } from '@angular/material/input';
import { debounceTime } from 'rxjs';
import { CategoryFieldSectionType as Section } from '../../core/category-fields/category-field-section-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { keepChoice } from '../../core/navigation/keep-choice';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DirectoryCompanyComponent } from '../../shared/company/directory-company.component';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { LocationComponent } from '../../shared/location/location.component';
import type { LocationRecord } from '../../shared/location/location-record';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import type { FilterCategoryField, FilterChoice, GroupDirectoryCriteria } from './group-directory-filter';
import type { GroupDirectoryChoices } from './group-members.service';

/** Narrows the members of a group down by who they are, where they live and what they do. */
@Component({
  selector: 'group-directory-filter',
  imports: [
    FORM_FIELD,
    DirectoryCompanyComponent,
    LocationComponent,
    MatIcon,
    MatInput,
    NgTemplateOutlet,
    ReactiveFormsModule,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './group-directory-filter.component.html',
})
export class GroupDirectoryFilterComponent implements OnInit {
  private readonly formBuilder = inject(NonNullableFormBuilder);
  private readonly eventLogService = inject(EventLogService);
  private readonly destroyRef = inject(DestroyRef);

  readonly groupId = input.required<number>();
  /** They have to be there before the filter is: what somebody has typed must not give way to them. */
  readonly choices = input.required<GroupDirectoryChoices>();
  readonly filterChanged = output<GroupDirectoryCriteria>();
  readonly hideFilter = output();

  protected readonly schoolName = inject(HorizontalSettingsService).schoolName;
  protected readonly form = this.formBuilder.group({
    firstName: '',
    lastName: '',
    userTypeIds: [[] as number[]],
    location: this.formBuilder.control<LocationRecord>({}),
    companyIds: [[] as number[]],
    filterCategories: new FormRecord<FormControl<FilterChoice>>({}),
    additionalSettingsIds: this.formBuilder.group({
      willingToHelpSeeking: [[] as number[]],
      willingtoHelpOffering: [[] as number[]],
      mentoringSeeking: [[] as number[]],
      mentoringOffering: [[] as number[]],
    }),
  });

  /** What members offer and seek, as far as the platform asks for it. */
  protected readonly offers = computed(() => {
    const { additionalSettings: options } = this.choices();
    const { controls } = this.form.controls.additionalSettingsIds;
    return [
      {
        heading: 'getInvolved' as const,
        fields: [
          { label: 'offeringHelp', options: options.willingToHelpOffering, control: controls.willingtoHelpOffering },
          { label: 'seekingHelp', options: options.willingToHelpSeeking, control: controls.willingToHelpSeeking },
        ],
      },
      {
        heading: 'mentoring' as const,
        fields: [
          { label: 'offeringHelp', options: options.mentoringOffering, control: controls.mentoringOffering },
          { label: 'seekingHelp', options: options.mentoringSeeking, control: controls.mentoringSeeking },
        ],
      },
    ].filter(({ fields }) => fields.some((field) => field.options.length));
  });
  protected readonly schoolFields = computed(() =>
    this.categoryFields().filter(({ categoryFieldSectionType: section }) =>
      [Section.MajorFieldsSection, Section.OtherFieldsSection].includes(section),
    ),
  );
  protected readonly workFields = computed(() =>
    this.categoryFields().filter(
      (field) =>
        field.categoryFieldSectionType === Section.ProfessionalFieldsSection &&
        field.categoryFieldItemTranslations.length,
    ),
  );
  /** Nobody can choose from what others wrote freely. */
  private readonly categoryFields = computed(() =>
    this.choices().categoryFields.filter(
      ({ fieldControlType }) => fieldControlType !== FieldControlType.FreeTextControl,
    ),
  );
  /** Takes back the one option of a field. */
  protected readonly none = { categoryFieldItemId: '', value: inject(LanguageService).translate('none') };
  private readonly filledIn = keepChoice('filledIn', signal(this.form.getRawValue()));
  private readonly usedFilters = new Set<string>();

  /** How much is chosen in each part, which may be folded up. */
  protected readonly counts = computed(() => {
    const { additionalSettingsIds: offers, companyIds, filterCategories } = this.filledIn();
    const countIn = (fields: readonly FilterCategoryField[]) =>
      fields.flatMap(({ categoryFieldId }) => filterCategories[categoryFieldId] || []).length;
    return {
      getInvolved: offers.willingtoHelpOffering.length + offers.willingToHelpSeeking.length,
      mentoring: offers.mentoringOffering.length + offers.mentoringSeeking.length,
      school: countIn(this.schoolFields()),
      work: countIn(this.workFields()) + companyIds.length,
    };
  });

  constructor() {
    this.destroyRef.onDestroy(() =>
      this.usedFilters.forEach((type) =>
        this.eventLogService.log('userend', 'directory_search_filters', { type, group_id: String(this.groupId()) }),
      ),
    );
  }

  ngOnInit(): void {
    const { filterCategories } = this.form.controls;
    const addControls = (fields: readonly FilterCategoryField[], nothing: FilterChoice) =>
      fields.forEach(({ categoryFieldId: id }) =>
        filterCategories.addControl(String(id), this.formBuilder.control(nothing)),
      );
    addControls(this.schoolFields(), '');
    addControls(this.workFields(), []);
    this.form.patchValue(this.filledIn());
    this.form.valueChanges.pipe(debounceTime(500), takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.filledIn.set(this.form.getRawValue());
      const { location, ...criteria } = this.filledIn();
      this.filterChanged.emit({ ...criteria, locations: [location] });
      this.noteUse();
    });
  }

  private noteUse(): void {
    const { filterCategories, additionalSettingsIds, userTypeIds, location, ...others } = this.form.getRawValue();
    const values: [name: string, value: string | number | readonly unknown[]][] = [
      ...Object.entries(others),
      ...Object.entries(additionalSettingsIds),
      ['userType', userTypeIds],
      ['locations', Object.keys(location)],
    ];
    for (const { categoryFieldId, categoryFieldTranslation } of this.categoryFields()) {
      values.push([categoryFieldTranslation, filterCategories[categoryFieldId] ?? []]);
    }
    values.filter(([, value]) => String(value)).forEach(([name]) => this.usedFilters.add(name));
  }
}
