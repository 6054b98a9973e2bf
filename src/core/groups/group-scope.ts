/** The first part of the addresses under which the back end keeps a group, the volunteer portal or an initiative. */
export type GroupScope = 'groups' | 'volunteers' | 'volunteers/initiatives';

/** One set of pages serves all three kinds of group; the address of the page on show tells them apart. */
export function groupScope(pageAddress: string): GroupScope {
  if (!pageAddress.includes('volunteer')) {
    return 'groups';
  }
  return pageAddress.includes('initiatives') ? 'volunteers/initiatives' : 'volunteers';
}

/** Membership lists are kept with the volunteer portal, for its initiatives too. */
export function membershipScope(pageAddress: string): GroupScope {
  return pageAddress.includes('volunteer') ? 'volunteers' : 'groups';
}
