import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { injectGroupData } from '../core/groups/group-data';
import { RedirectHomeService } from '../core/navigation/redirect-home.service';
import { RightsService } from '../core/permissions/rights.service';

/** Keeps the form for new jobs for members who may post some, here in the group or on the portal. */
export const postJobsGuard: CanActivateFn = (_route, { url }) =>
  inject(RightsService).may('createjobs', injectGroupData()()?.groupId) || inject(RedirectHomeService).homeOf(url);
