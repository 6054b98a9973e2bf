import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { injectGroupData } from '../core/groups/group-data';
import { GroupHeaderService } from '../core/groups/group-header.service';
import { RedirectHomeService } from '../core/navigation/redirect-home.service';
import { ZnAuthService } from '../core/sign-in/zn-auth.service';

/** Keeps the form for new jobs for members who may post some, here in the group or on the portal. */
export const postJobsGuard: CanActivateFn = (_route, { url }) => {
  const rights = injectGroupData()() ? inject(GroupHeaderService) : inject(ZnAuthService);
  return rights.hasPermissionForAction('createjobs') || inject(RedirectHomeService).homeOf(url);
};
