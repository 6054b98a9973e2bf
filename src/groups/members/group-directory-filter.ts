import type { CategoryFieldSectionType } from '../../core/category-fields/category-field-section-type';
import type { FieldControlType } from '../../core/category-fields/field-control-type';
import type { LocationRecord } from '../../shared/location/location-record';

export enum DirectorySortType {
  Alphabetically = 1,
  Recently = 2,
  RecentlyOnline = 4,
}

/** One option of a field, some options of another one, or none. */
export type FilterChoice = number | number[] | '';

/** What the filter beside the list asks for. Names as the back end expects them. */
export interface GroupDirectoryCriteria {
  firstName: string;
  lastName: string;
  userTypeIds: number[];
  companyIds: number[];
  /** One place, which is empty when anywhere will do. */
  locations: LocationRecord[];
  /** The options wanted, by the field's id. */
  filterCategories: Record<string, FilterChoice>;
  additionalSettingsIds: Record<
    'willingToHelpSeeking' | 'willingtoHelpOffering' | 'mentoringSeeking' | 'mentoringOffering',
    number[]
  >;
}

/** A search among the members of a group. */
export interface GroupDirectoryFilter extends Partial<GroupDirectoryCriteria> {
  sortType: DirectorySortType;
  freeText?: string;
}

/** A field of the profile by which members can be found. */
export interface FilterCategoryField {
  categoryFieldId: number;
  categoryFieldTranslation: string;
  categoryFieldSectionType: CategoryFieldSectionType;
  fieldControlType: FieldControlType;
  categoryFieldItemTranslations: { categoryFieldItemId: number; value: string }[];
}
