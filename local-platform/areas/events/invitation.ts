import type { PlatformLocation } from '../../../src/core/google/platform-location.ts';
import type { EventAudience } from '../../../src/events/model/event-audience.ts';
import { EventInvitationType } from '../../../src/events/model/event-invitation-type.ts';
import { findMembers } from '../../community/find-members.ts';
import { groupById, membersOf } from '../../community/groups.ts';
import { knownPeople, members, personById } from '../../community/people.ts';

/** Whom an event invites, as its author said it. */
export interface Invitation {
  type: EventInvitationType;
  isMailed: boolean;
  userTypeIds: number[];
  categoryFieldItems: { id: number; categoryFieldId: number }[];
  companyId: number | null;
  locations: PlatformLocation[];
  personIds: number[];
}

export const inviteByName = (personIds: number[]): Invitation => ({
  type: personIds.length ? EventInvitationType.ByCriteria : EventInvitationType.NoInvitation,
  isMailed: false,
  userTypeIds: [],
  categoryFieldItems: [],
  companyId: null,
  locations: [],
  personIds,
});

/** Everybody who meets all criteria, and whoever was named. An event of groups invites their members. */
export function invitedPeople(invitation: Invitation, groupIds: readonly number[]): number[] {
  const { type, userTypeIds, categoryFieldItems, companyId, locations, personIds } = invitation;
  const among = groupIds.length ? groupIds.flatMap((id) => membersOf(groupById(id))) : members();
  if (type === EventInvitationType.All) {
    return [...new Set(among.map(({ id }) => id))];
  }
  const hasCriteria = userTypeIds.length || categoryFieldItems.length || companyId || locations.length;
  const found = hasCriteria
    ? findMembers(
        { userTypeIds, categoryFieldItems, locations, companyIds: companyId ? [companyId] : [] },
        undefined,
        among,
      )
    : [];
  return type === EventInvitationType.ByCriteria ? knownPeople([...found.map(({ id }) => id), ...personIds]) : [];
}

/** How an event carries it. */
export function audienceRecord(invitation: Invitation): EventAudience {
  const { type, isMailed, userTypeIds, categoryFieldItems, companyId, locations, personIds } = invitation;
  return {
    invitationType: type,
    isSendEmailInvitation: isMailed,
    filterUserTypes: userTypeIds.map((id) => ({ id })),
    categoryFieldItems,
    company: companyId ? { id: companyId } : null,
    companyId,
    filterLocations: locations,
    invitedUsers: personIds.map(personById).map(({ id, firstName, lastName, photoUrl }) => ({
      id,
      firstName,
      lastName,
      photoUrl,
    })),
  };
}
