import { inject, type Signal, computed } from '@angular/core';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** Whether the member may make albums and add photos, in the portal or in the group on show. */
export function injectCanCreateAlbum(): Signal<boolean> {
  const group = injectGroupOfPage();
  const groupHeaderService = inject(GroupHeaderService);
  const znAuthService = inject(ZnAuthService);
  return computed(() => (group() ? groupHeaderService : znAuthService).hasPermissionForAction('createalbums'));
}
