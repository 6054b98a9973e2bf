import { InjectionToken } from '@angular/core';

/** Tells what a member may do in the group on show. The group pages provide it. */
export const GROUP_PERMISSIONS = new InjectionToken<{ hasPermissionForAction(action: string): boolean }>(
  'GROUP_PERMISSIONS',
);
