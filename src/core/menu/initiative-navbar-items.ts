import type { NavbarItem } from './navbar-item';
import type { PageTypeLink } from './page-type-link';

/** The menu of one initiative; its own links follow the initiative's address. */
export const InitiativeNavbarItems: readonly NavbarItem[] = [
  {
    title: 'volunteerPortal',
    icon: 'subdirectory-arrow-left',
    alternateIcon: true,
    routerLink: '/volunteer',
    exact: true,
    class: 'zn-menu-item-separator-bottom',
  },
  { title: 'feed', icon: 'web', routerLink: 'feed', disabled: true, isInitiative: true },
  { title: 'members', icon: 'folder_shared', routerLink: 'members', disabled: true, isInitiative: true },
  { title: 'photos', icon: 'photo', routerLink: 'photos-albums', disabled: true, isInitiative: true },
  {
    title: 'events',
    icon: 'event_note',
    routerLink: 'events',
    disabled: true,
    isInitiative: true,
    subitems: [
      { title: 'eventBoard', routerLink: 'events', isInitiative: true },
      { title: 'postEvent', routerLink: 'events/post', isInitiative: true },
    ],
  },
  { title: 'resources', icon: 'insert_drive_file', routerLink: 'resources', disabled: true, isInitiative: true },
];

export const InitiativePageTypeLinks: readonly PageTypeLink[] = [
  { ePageType: 'feed', routerLink: 'feed' },
  { ePageType: 'directory', routerLink: 'members' },
  { ePageType: 'album', routerLink: 'photos-albums' },
  { ePageType: 'createevents', routerLink: 'events/post' },
  { ePageType: 'events', routerLink: 'events' },
  { ePageType: 'resources', routerLink: 'resources' },
];
