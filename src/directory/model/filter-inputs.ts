/*
 * Carries the lists from which the filter panel builds its form and its sections.
 */
import type { GroupFilterSettings } from '../../core/groups/groups.service';
import type { UserType } from '../../core/settings/user-type';
import type { CategoryFilter } from './category-filter';

/** What the filters offer. */
export interface FilterInputs {
  userTypes: readonly UserType[];
  additionalSettings: GroupFilterSettings;
  categoryFields: readonly CategoryFilter[];
  /**
   * The company flag decides whether the section for work experience has a company field.
   */
  displayFilters: { company: boolean; location: boolean };
}
