import type { GroupData } from '../../core/groups/group-data';
import type { RightsService } from '../../core/permissions/rights.service';

/** Whether the form for new events opens, on the platform or in a group. Among volunteers both rights count. */
export const mayPostEvents = (rights: RightsService, group: GroupData | null): boolean =>
  rights.may('createevents', group?.groupId) && (!group?.isVolunteer || rights.may('createevents'));
