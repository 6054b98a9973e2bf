import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { tap } from 'rxjs';
import { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { type GroupFilterSettings, GroupsService } from '../../core/groups/groups.service';
import { LanguageService } from '../../core/translations/language.service';
import { GroupsCompanyComponent } from '../../shared/company/groups-company.component';
import { followForm } from '../../shared/form-field/follow-form';
import { LocationComponent } from '../../shared/location/location.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../shared/selects/select-filter.component';
import type { AutoCompleteUserFilters } from '../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import { type AddMembersForm, locationControl } from './group-form';

const MOST_LOCATIONS = 20;

const chosenControls = [
  FieldControlType.SingleSelectControl,
  FieldControlType.MultiSelectControl,
  FieldControlType.ComboBoxControl,
];

/** The fields that say who becomes a member of a group without asking: whoever fits, and people by name. */
@Component({
  selector: 'add-members',
  imports: [
    AutocompleteChipsExtendedComponent,
    GroupsCompanyComponent,
    LocationComponent,
    MatIcon,
    ReactiveFormsModule,
    SelectFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './add-members.component.html',
  host: { class: 'stack' },
})
export class AddMembersComponent {
  private readonly groupsService = inject(GroupsService);
  private readonly languageService = inject(LanguageService);

  readonly group = input.required<AddMembersForm>();
  readonly autoCompleteUserFilters = input.required<AutoCompleteUserFilters>();

  protected readonly searchableUsers = inject(SearchableUsersService);
  protected readonly groupOfPage = injectGroupOfPage();

  private readonly userTypes = rxResource({ stream: () => this.groupsService.getAffiliations() });
  private readonly offers = rxResource({ stream: () => this.groupsService.getAdditionalSettings() });
  private readonly fields = rxResource({
    params: () => this.group().controls.filterCategories,
    stream: ({ params: answers }) =>
      this.groupsService
        .getCategoryFields()
        .pipe(tap((fields) => fields.forEach(({ id }) => answers.addControl(String(id), new FormControl([]))))),
  });

  protected readonly affiliations = computed(() =>
    this.userTypes.hasValue()
      ? this.userTypes.value().map(({ id, eTranslationId }) => this.option(id, eTranslationId))
      : [],
  );

  /** Those without anything to choose from are left out. */
  protected readonly fieldSections = computed(() =>
    [
      {
        type: CategoryFieldSectionType.MajorFieldsSection,
        key: 'categoryFieldsMajorFields',
        id: 'education',
        testId: 'educat',
      },
      {
        type: CategoryFieldSectionType.EducationFieldsSection,
        key: 'OtherEducation',
        id: 'other-education',
        testId: 'other-educat',
      },
      {
        type: CategoryFieldSectionType.OtherFieldsSection,
        key: 'categoryFieldsOtherFields',
        id: 'other-field',
        testId: 'other-fld',
      },
      {
        type: CategoryFieldSectionType.ProfessionalFieldsSection,
        key: 'categoryFieldsProfessionalFields',
        id: null,
        testId: 'pro-info',
      },
    ]
      .map((section) => ({
        ...section,
        hasCompany: section.type === CategoryFieldSectionType.ProfessionalFieldsSection,
        fields: this.selectableFields().filter((field) => field.eCategoryFieldSectionType === section.type),
      }))
      .filter(({ fields }) => fields.length),
  );

  protected readonly offerSections = computed(() =>
    [
      {
        key: 'willingToHelp',
        offering: this.offerList('offering_help', 'willingToHelpOffering', 'offering-help', 'offer-help'),
        seeking: this.offerList('seeking_help', 'willingToHelpSeeking', 'seeking-help', 'seek-help'),
      },
      {
        key: 'mentoring',
        offering: this.offerList('offering_mentoring', 'mentoringOffering', 'offering-mentoring', 'offer-mentor'),
        seeking: this.offerList('seekingMentoring', 'mentoringSeeking', 'seeking-mentoring', 'seek-mentor'),
      },
    ].filter(({ offering, seeking }) => offering.options.length || seeking.options.length),
  );

  private readonly selectableFields = computed(() =>
    (this.fields.hasValue() ? this.fields.value() : []).filter(
      ({ eCategoryFieldType, eFieldControlType, categoryFieldItemTranslations }) =>
        // Companies are looked up by their name.
        eCategoryFieldType !== CategoryFieldType.CompanyField &&
        chosenControls.includes(eFieldControlType) &&
        categoryFieldItemTranslations.length,
    ),
  );

  constructor() {
    followForm(this.group);
  }

  protected mayAddLocation(): boolean {
    return this.group().controls.location.length < MOST_LOCATIONS;
  }

  protected addLocation(): void {
    this.group().controls.location.push(locationControl());
  }

  private offerList(control: string, list: keyof GroupFilterSettings, id: string, testId: string) {
    const offers = this.offers.hasValue() ? this.offers.value()[list] : [];
    return {
      control,
      id,
      testId: `add-memb-${testId}`,
      options: offers.map(({ id, translationKey }) => this.option(id, translationKey)),
    };
  }

  private option(id: number, titleKey: string | number): { id: number; value: string } {
    return { id, value: this.languageService.translate(titleKey) };
  }
}
