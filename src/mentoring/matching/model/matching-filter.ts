import type { LocationRecord } from '../../../shared/location/location-record';
import type { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';

/** Whether members have a partner in the program. */
export enum MatchingStatusType {
  All = 1,
  Matched = 2,
  Unmatched = 3,
}

export interface MatchingPage {
  pageNumber: number;
  perPage: number;
}

/** Whom a search looks for on one side, as the back end takes it. Empty lists let everybody through. */
export interface MentoringMatchingFilter {
  paginationFilter: MatchingPage | null;
  directionType: MentoringMatchingDirectionTypeEnum | null;
  userIds: readonly number[];
  userTypeIds: readonly number[];
  locations: readonly LocationRecord[];
  categoryFieldItems: readonly { id: number; categoryFieldId: number }[];
  /** What members offer and seek. */
  additionalSettingIds: readonly number[];
  companyIds: readonly number[];
  groupIds: readonly number[];
  matchingStatusId: MatchingStatusType;
}

export interface MentoringMatchingFilters {
  mentorFilter: MentoringMatchingFilter;
  menteeFilter: MentoringMatchingFilter;
}
