import type { NavbarItem } from './navbar-item';

/** The entry that holds the platform's contact data and help links. */
export const InfoSupportNavbarItem: NavbarItem = {
  title: 'infoSupport',
  icon: 'support_agent',
  class: 'info-support zn-menu-item-separator',
};
