import { inject } from '@angular/core';
import { injectGroupOfPage } from '../../../core/groups/group-data';
import { EventLogService } from '../../../core/usage-events/event-log.service';

/** Records what administrators do with the groups inside the one whose page this is. */
export function injectSubgroupsLog(): (event: string, target?: number | string, status?: string) => void {
  const eventLogService = inject(EventLogService);
  const group = injectGroupOfPage();
  return (event, target, status) =>
    eventLogService.log('adminend', `subgroups_admin_${event}`, {
      group_id: String(group()?.groupId),
      ...(target !== undefined && { target: String(target) }),
      ...(status && { status }),
    });
}
