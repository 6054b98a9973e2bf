import { computed, inject, type Signal } from '@angular/core';
import { injectNextPageAddress, injectPageAddress, pathOf } from '../navigation/page-address';
import { SubscriptionService } from '../settings/subscription.service';

/** The group, the volunteer portal or the initiative whose page this is. */
export interface GroupData {
  groupId: number;
  /** The page belongs to the volunteer portal or to an initiative. */
  isVolunteer: boolean;
  isInitiative: boolean;
}

/** Nothing on the portal's own pages. The volunteer portal has no id in its addresses. */
export function groupDataOf(address: string, volunteersGroupId = 0): GroupData | null {
  const [area, ...rest] = pathOf(address).split('/').filter(Boolean);
  if (area !== 'groups' && area !== 'volunteer') {
    return null;
  }
  const isVolunteer = area === 'volunteer';
  const initiativeId = isVolunteer && rest[0] === 'initiatives' ? Number(rest[1]) || 0 : 0;
  const groupId = initiativeId || (isVolunteer ? volunteersGroupId : Number(rest[0]));
  return groupId ? { groupId, isVolunteer, isInitiative: initiativeId > 0 } : null;
}

/** Whose pages are on show or, while a navigation runs, being opened. */
export function injectGroupData(): Signal<GroupData | null> {
  return groupDataAt(injectNextPageAddress());
}

/** For the pages of a group: it stays the same while the next page is on its way. */
export function injectGroupOfPage(): Signal<GroupData | null> {
  return groupDataAt(injectPageAddress());
}

function groupDataAt(address: Signal<string>): Signal<GroupData | null> {
  const featureSettings = inject(SubscriptionService).featureSettings;
  return computed(() => groupDataOf(address(), featureSettings()?.volunteersGroupId), {
    equal: (a, b) =>
      a?.groupId === b?.groupId && a?.isVolunteer === b?.isVolunteer && a?.isInitiative === b?.isInitiative,
  });
}

/** Where the pages of a group begin. */
export function addressOfGroup({ groupId, isVolunteer, isInitiative }: GroupData): string {
  return isVolunteer ? `/volunteer${isInitiative ? `/initiatives/${groupId}` : ''}` : `/groups/${groupId}`;
}
