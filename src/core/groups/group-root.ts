import { injectNextPageAddress } from '../navigation/page-address';
import { groupScope } from './group-scope';

/** For services: how the back end's addresses of a group begin. Without a group's id they are the portal's. */
export function injectGroupRoot(): (groupId?: number | string) => string {
  const address = injectNextPageAddress();
  return (groupId) => (groupId ? `/${groupScope(address())}/${groupId}` : '');
}
