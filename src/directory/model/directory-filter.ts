import type { LocationRecord } from '../../shared/location/location-record';
import { DirectorySortType } from './directory-sort-type';

/** One of the options of a profile attribute. */
export interface CategoryFieldChoice {
  categoryFieldId: number;
  id: number;
}

/** Whom the member is looking for, in the form in which the back end takes it. */
export interface DirectoryFilter {
  sortType: DirectorySortType;
  freeText: string | null;
  firstName: string;
  lastName: string;
  userTypeIds: readonly number[];
  /** In any of these places. */
  locations: readonly LocationRecord[];
  companyIds: readonly number[];
  /** What members offer and seek. */
  additionalSettingIds: readonly number[];
  CategoryFieldItems: readonly CategoryFieldChoice[];
  /** People with whom the platform has lost contact. */
  displayLostAlumni: boolean;
}

export const everybody: DirectoryFilter = {
  sortType: DirectorySortType.Alphabetically,
  freeText: null,
  firstName: '',
  lastName: '',
  userTypeIds: [],
  locations: [],
  companyIds: [],
  additionalSettingIds: [],
  CategoryFieldItems: [],
  displayLostAlumni: false,
};

/** How many of the filters beside the results are in use. */
export function countFilters(filter: DirectoryFilter): number {
  const { firstName, lastName, userTypeIds, locations, companyIds, additionalSettingIds, CategoryFieldItems } = filter;
  const lists = [userTypeIds, locations, companyIds, additionalSettingIds, CategoryFieldItems];
  return Number(!!firstName) + Number(!!lastName) + lists.reduce((sum, { length }) => sum + length, 0);
}
