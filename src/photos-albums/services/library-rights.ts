import { inject, type Signal, computed } from '@angular/core';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { RightsService } from '../../core/permissions/rights.service';

/** Whether the member may make albums and add photos, in the portal or in the group on show. */
export function injectCanCreateAlbum(): Signal<boolean> {
  const group = injectGroupOfPage();
  const rights = inject(RightsService);
  return computed(() => rights.may('createalbums', group()?.groupId));
}
