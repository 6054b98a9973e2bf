import { pathOf } from '../navigation/page-address';

/** The first part of the addresses under which the back end keeps a group, the volunteer portal or an initiative. */
export type GroupScope = 'groups' | 'volunteers' | 'volunteers/initiatives';

/** One set of pages serves all three kinds of group; the address of the page tells them apart. */
export function groupScope(pageAddress: string): GroupScope {
  const [area, part, id] = pathOf(pageAddress).split('/').filter(Boolean);
  if (area !== 'volunteer') {
    return 'groups';
  }
  return part === 'initiatives' && id ? 'volunteers/initiatives' : 'volunteers';
}

/** Membership lists are kept with the volunteer portal, for its initiatives too. */
export function membershipScope(pageAddress: string): GroupScope {
  return groupScope(pageAddress) === 'groups' ? 'groups' : 'volunteers';
}
