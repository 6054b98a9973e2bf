import type { LocationRecord } from '../../../shared/location/location-record';
import type { AutocompleteOption } from '../../../shared/user-picker/autocomplete-option';
import type { MatchingStatusType } from './matching-filter';

/** How the people of one side are chosen. */
export enum MentoringFilterTypeEnum {
  All = 1,
  User = 2,
  Filter = 3,
}

/** Of whom the people are chosen; participants are those whom a program is to get. */
export type MatchingAudience = 'mentors' | 'mentees' | 'participants';

/** What the form of filters holds. */
export interface MatchingFilterForm {
  matchingStatusId: MatchingStatusType;
  groupIds: readonly number[];
  userTypeIds: readonly number[];
  location: LocationRecord;
  companyIds: readonly number[];
  additionalSettingIds: Record<'mentoringOffering' | 'mentoringSeeking', readonly number[]>;
  /** The chosen options of each profile attribute, by its id. */
  categoryFields: Readonly<Record<string, readonly number[]>>;
}

/** One side of a search as it was chosen. What belongs to another kind is kept for whoever comes back to it. */
export interface MatchingSide {
  kind: MentoringFilterTypeEnum;
  users: readonly AutocompleteOption[];
  filter: MatchingFilterForm | null;
}
