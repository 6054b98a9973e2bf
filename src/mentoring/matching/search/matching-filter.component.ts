import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { FormControl, FormGroup, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { MatOption } from '@angular/material/core';
import { MatIcon } from '@angular/material/icon';
import { MatSelect } from '@angular/material/select';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../../core/translations/language.service';
import { CategoryChipsComponent } from '../../../directory/filter/category-chips.component';
import { type Choice, type FilterSection, filterSections } from '../../../directory/filter/filter-sections';
import { DirectoryCompanyComponent } from '../../../shared/company/directory-company.component';
import { FORM_FIELD } from '../../../shared/form-field/form-field';
import { LocationComponent } from '../../../shared/location/location.component';
import type { LocationRecord } from '../../../shared/location/location-record';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { SelectFilterComponent } from '../../../shared/selects/select-filter.component';
import type { MatchingOptions } from '../matching.service';
import { MatchingStatusType } from '../model/matching-filter';
import type { MatchingAudience, MatchingFilterForm } from '../model/matching-side';
import { offerListsOf } from './side-filter';

const ids = (chosen: readonly number[] = []) => new FormControl(chosen, { nonNullable: true });

/** By what the people of a side are found. Each change is told at once. */
@Component({
  selector: 'matching-filter',
  imports: [
    CategoryChipsComponent,
    DirectoryCompanyComponent,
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
  private readonly schoolName = inject(HorizontalSettingsService).schoolName;

  readonly audience = input.required<MatchingAudience>();
  readonly options = input.required<MatchingOptions>();
  /** What was chosen before. */
  readonly matchingFilterForm = input<MatchingFilterForm | null>(null);
  readonly updateMatchingFilter = output<MatchingFilterForm>();

  protected readonly statuses = [
    { value: MatchingStatusType.All, labelKey: 'all' },
    { value: MatchingStatusType.Matched, labelKey: 'matchingStatus_Matched' },
    { value: MatchingStatusType.Unmatched, labelKey: 'matchingStatus_Unmatched' },
  ];
  protected readonly form = computed(() => {
    const { categoryFields } = this.options();
    return formOf(
      untracked(this.matchingFilterForm),
      categoryFields.map(({ categoryFieldId }) => String(categoryFieldId)),
    );
  });
  protected readonly userTypes = computed(() =>
    this.options().userTypes.map(({ id, eTranslationId }) => ({
      id,
      title: this.languageService.translate(eTranslationId),
    })),
  );
  protected readonly sections = computed(() => {
    const { additionalSettings, ...options } = this.options();
    const lists = offerListsOf[this.audience()];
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
    effect((onCleanup) => {
      const form = this.form();
      const changes = form.valueChanges.subscribe(() => this.updateMatchingFilter.emit(form.getRawValue()));
      onCleanup(() => changes.unsubscribe());
    });
  }

  /** Platforms name the section after themselves, unless they gave it a name of its own. */
  protected titleOf({ key }: FilterSection): string {
    const title = this.languageService.translate(key);
    return key === 'SchoolNameForDirectoryFilter' && (title === '---' || title === key) ? this.schoolName : title;
  }

  protected countIn({ hasCompany, choices }: FilterSection): number {
    const companies = hasCompany ? this.form().controls.companyIds.value.length : 0;
    return choices.reduce((sum, choice) => sum + this.controlOf(choice).value.length, companies);
  }

  protected controlOf({ name, isOffer }: Choice): FormControl<readonly number[]> {
    const { additionalSettingIds, categoryFields } = this.form().controls;
    const controls: Record<string, FormControl<readonly number[]>> = isOffer
      ? additionalSettingIds.controls
      : categoryFields.controls;
    return controls[name]!;
  }
}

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
