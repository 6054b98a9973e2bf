import type { NavbarItem } from './navbar-item';

/** The menu of the volunteer portal. */
export const VolunteerNavbarItems: readonly NavbarItem[] = [
  {
    title: 'backToMain',
    icon: 'home-import-outline',
    alternateIcon: true,
    routerLink: '/feed',
    class: 'menu-back zn-menu-item-separator-bottom',
  },
  { title: 'feed', icon: 'web', routerLink: '/volunteer/feed', roleSettingsProperty: 'feed', disabled: true },
  {
    title: 'members',
    icon: 'folder_shared',
    routerLink: '/volunteer/members',
    roleSettingsProperty: 'directory',
    disabled: true,
  },
  {
    title: 'photos',
    icon: 'photo',
    routerLink: '/volunteer/photos-albums',
    roleSettingsProperty: 'album',
    disabled: true,
  },
  {
    title: 'events',
    icon: 'event_note',
    routerLink: '/volunteer/events',
    roleSettingsProperty: 'events',
    disabled: true,
    subitems: [
      { title: 'eventBoard', routerLink: '/volunteer/events' },
      { title: 'postEvent', routerLink: '/volunteer/events/post', roleSettingsProperty: 'createevents' },
    ],
  },
  {
    title: 'initiatives',
    icon: 'bullseye-arrow',
    alternateIcon: true,
    routerLink: '/volunteer/initiatives',
    roleSettingsProperty: 'groups',
    disabled: true,
  },
];
