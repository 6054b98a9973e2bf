import type { LocationRecord } from '../../shared/location/location-record';
import type { AddMembersForm } from './group-form';

/** Who becomes a member of a group without asking, as the back end keeps it. */
export interface GroupFilters {
  additionalSettingIds: number[];
  categoryFieldItems: { id: number; categoryFieldId: number }[];
  companyIds: number[];
  locations: LocationRecord[];
  userIds: (number | string)[];
  userTypeIds: number[];
}

export function groupFiltersOf(rules: ReturnType<AddMembersForm['getRawValue']>): GroupFilters {
  return {
    additionalSettingIds: [
      ...rules.offering_help,
      ...rules.seeking_help,
      ...rules.offering_mentoring,
      ...rules.seekingMentoring,
    ],
    categoryFieldItems: Object.entries(rules.filterCategories).flatMap(([fieldId, itemIds]) =>
      (itemIds ?? []).map((id) => ({ id, categoryFieldId: Number(fieldId) })),
    ),
    companyIds: rules.companyIds,
    locations: rules.location.filter(({ formattedAddress }) => formattedAddress),
    userIds: rules.members.map(({ id }) => id),
    userTypeIds: rules.affiliation,
  };
}
