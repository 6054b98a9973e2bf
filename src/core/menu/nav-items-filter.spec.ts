import { NavItemsFilter } from './nav-items-filter';
import type { NavbarItem } from './navbar-item';

describe('NavItemsFilter on a phone', () => {
  const hidden: NavbarItem = { title: 'desktop only', routerLink: '/wide', hideIfMobile: true };
  const shown: NavbarItem = { title: 'both', routerLink: '/both' };

  it.each<[string, NavbarItem, string | undefined]>([
    ['leads to the first page that a phone has', { subitems: [hidden, shown] }, '/both'],
    ['drops an entry without such a page', { subitems: [hidden] }, undefined],
    ['keeps it when it is not allowed anyway', { subitems: [hidden], notAllowed: true }, '#'],
    ['leaves the link when the first page is fine', { subitems: [shown, hidden] }, '/parent'],
  ])('%s', (_, item, link) =>
    expect(NavItemsFilter([{ routerLink: '/parent', ...item }], [], [], true)[0]?.routerLink).toBe(link),
  );
});
