import { addressOfGroup, type GroupData } from '../../core/groups/group-data';
import type { EventFields } from '../../core/usage-events/platform-event';

/** The board of the portal or of a group; single jobs and the form for new ones stand below it. */
export const jobsAddress = (group: GroupData | null): string => `${group ? addressOfGroup(group) : ''}/jobs`;

/** What usage events tell about a job, and about the group in which it was seen. */
export const jobLogFields = (jobId?: number, groupId?: number): EventFields => ({
  ...(jobId !== undefined && { target: String(jobId) }),
  group_id: groupId ? String(groupId) : null,
});
