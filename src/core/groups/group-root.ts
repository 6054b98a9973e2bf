import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { groupScope } from './group-scope';

/** For services: how the back end's addresses of a group begin. Without a group's id they are the portal's. */
export function injectGroupRoot(): (groupId?: number | string) => string {
  const router = inject(Router);
  return (groupId) => (groupId ? `/${groupScope(router.url)}/${groupId}` : '');
}
