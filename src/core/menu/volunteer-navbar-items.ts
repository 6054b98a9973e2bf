import type { NavbarItem } from './navbar-item';
import type { PageTypeLink } from './page-type-link';

/** The menu of the volunteer portal. What is disabled opens to its members. */
export const VolunteerNavbarItems: readonly NavbarItem[] = [
  {
    title: 'backToMain',
    icon: 'home-import-outline',
    alternateIcon: true,
    routerLink: '/feed',
    class: 'menu-back zn-menu-item-separator-bottom',
  },
  { title: 'feed', icon: 'web', routerLink: '/volunteer/feed', disabled: true },
  { title: 'members', icon: 'folder_shared', routerLink: '/volunteer/members', disabled: true },
  { title: 'photos', icon: 'photo', routerLink: '/volunteer/photos-albums', disabled: true },
  {
    title: 'events',
    icon: 'event_note',
    routerLink: '/volunteer/events',
    disabled: true,
    subitems: [
      { title: 'eventBoard', routerLink: '/volunteer/events' },
      { title: 'postEvent', routerLink: '/volunteer/events/post' },
    ],
  },
  {
    title: 'initiatives',
    icon: 'bullseye-arrow',
    alternateIcon: true,
    routerLink: '/volunteer/initiatives',
    disabled: true,
  },
];

export const VolunteerPageTypeLinks: readonly PageTypeLink[] = [
  { ePageType: 'feed', routerLink: '/volunteer/feed' },
  { ePageType: 'directory', routerLink: '/volunteer/members' },
  { ePageType: 'album', routerLink: '/volunteer/photos-albums' },
  { ePageType: 'createevents', routerLink: '/volunteer/events/post' },
  { ePageType: 'events', routerLink: '/volunteer/events' },
  { ePageType: 'groups', routerLink: '/volunteer/initiatives' },
];
