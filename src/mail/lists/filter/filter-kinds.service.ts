/*
 * Collects profile attributes, additional settings and affiliations and turns them into one list
 * of filter kinds. The three requests run side by side, and the list comes once all have answered;
 * if one fails, the whole call fails. The order of the returned array is the order of the offer:
 * attributes first, then the settings, affiliation and location. Titles are translated at that
 * moment, so a later change of language needs a new call.
 */
import { inject, Service } from '@angular/core';
import { forkJoin, map, type Observable } from 'rxjs';
import { CategoryFieldSectionType } from '../../../core/category-fields/category-field-section-type';
import type { TranslatedCategoryField } from '../../../core/category-fields/translated-category-field';
import { GroupsService } from '../../../core/groups/groups.service';
import { LanguageService } from '../../../core/translations/language.service';
import { type FilterKind, UserFilterOptionType } from './filter-kind';

/** What recipients can be chosen by on this platform, in the order in which it is offered. */
@Service()
export class FilterKindsService {
  private readonly groupsService = inject(GroupsService);
  private readonly languageService = inject(LanguageService);

  getFilterKinds(): Observable<FilterKind[]> {
    return forkJoin([
      this.groupsService.getCategoryFields(),
      this.groupsService.getAdditionalSettings(),
      this.groupsService.getAffiliations(),
    ]).pipe(
      map(([fields, settings, userTypes]) => {
        // `name` serves twice, as the id of the kind and as the key of its options in `settings`.
        // The title keys are translated one by one and joined, so "Mentoring" and "Seeking help"
        // would read "Mentoring: Seeking help".
        const offer = (name: keyof typeof settings, ...titleKeys: string[]): FilterKind => ({
          id: name,
          type: UserFilterOptionType.AdditionalSetting,
          title: titleKeys.map((key) => this.languageService.translate(key)).join(': '),
          options: settings[name].map(({ id, translationKey }) => ({ id, title: translationKey })),
        });
        return [
          ...fields
            .filter(({ categoryFieldItemTranslations }) => categoryFieldItemTranslations?.length)
            .map((field) => this.kindOf(field)),
          offer('willingToHelpSeeking', 'willingToHelp', 'seekingHelp'),
          offer('willingToHelpOffering', 'willingToHelp', 'offeringHelp'),
          offer('mentoringSeeking', 'mentoring', 'seekingHelp'),
          offer('mentoringOffering', 'mentoring', 'offeringHelp'),
          {
            id: 'affiliation',
            type: UserFilterOptionType.Affiliation,
            title: this.languageService.translate('affiliation'),
            options: userTypes.map(({ id, eTranslationId }) => ({ id, title: eTranslationId })),
          },
          {
            id: 'location',
            type: UserFilterOptionType.Location,
            title: this.languageService.translate('location'),
            options: [],
          },
        ];
      }),
    );
  }

  /** Studies here and elsewhere have attributes of the same name: the section tells them apart. */
  private kindOf(field: TranslatedCategoryField): FilterKind {
    const title = field.categoryFieldTranslations?.value ?? '';
    // Two sections have a key here; for others the lookup gives undefined and nothing is
    // translated.
    const sectionKey = {
      [CategoryFieldSectionType.MajorFieldsSection as number]: 'categoryFieldsMajorFields',
      [CategoryFieldSectionType.EducationFieldsSection as number]: 'otherEducation',
    }[field.eCategoryFieldSectionType];
    const section = sectionKey ? this.languageService.translate(sectionKey) : '';
    return {
      id: `field ${field.id}`,
      type: UserFilterOptionType.CategoryField,
      title: title.includes(section) ? title : `${title}: ${section}`,
      options: field.categoryFieldItemTranslations.map(({ categoryFieldItemId, value }) => ({
        id: categoryFieldItemId,
        title: value,
      })),
      categoryFieldId: field.id,
    };
  }
}
