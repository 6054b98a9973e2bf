import type { NavbarItem } from '../navigation/navbar-item';
import type { PageTypeLink } from './portal-navbar-items';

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
