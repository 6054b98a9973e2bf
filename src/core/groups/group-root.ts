import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { injectNextPageAddress } from '../navigation/page-address';
import { injectGroupData } from './group-data';
import { groupScope } from './group-scope';

/** For services: how the back end's addresses of a group begin. Without a group's id they are the portal's. */
export function injectGroupRoot(): (groupId?: number | string) => string {
  const router = inject(Router);
  const nextAddress = injectNextPageAddress();
  const nextGroup = injectGroupData();
  return (groupId) => {
    if (!groupId) {
      return '';
    }
    // While another group's page is on its way, the one on show still asks for its own.
    const address = String(nextGroup()?.groupId) === String(groupId) ? nextAddress() : router.url;
    return `/${groupScope(address)}/${groupId}`;
  };
}
