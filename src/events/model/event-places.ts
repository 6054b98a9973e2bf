import { addressOfGroup, type GroupData } from '../../core/groups/group-data';

/** Where the events of the portal or of a group are shown; single events and the form for new ones stand below it. */
export function eventsAddress(group: GroupData | null): string {
  return `${group ? addressOfGroup(group) : ''}/events`;
}
