import type { NavbarItem } from './navbar-item';

/** The menu of one initiative. */
export function initiativeNavbarItems(id: number): readonly NavbarItem[] {
  const address = `/volunteer/initiatives/${id}`;
  return [
    {
      title: 'volunteerPortal',
      icon: 'subdirectory-arrow-left',
      alternateIcon: true,
      routerLink: '/volunteer',
      exact: true,
      class: 'zn-menu-item-separator-bottom',
    },
    { title: 'feed', icon: 'web', routerLink: `${address}/feed`, roleSettingsProperty: 'feed', disabled: true },
    {
      title: 'members',
      icon: 'folder_shared',
      routerLink: `${address}/members`,
      roleSettingsProperty: 'directory',
      disabled: true,
    },
    {
      title: 'photos',
      icon: 'photo',
      routerLink: `${address}/photos-albums`,
      roleSettingsProperty: 'album',
      disabled: true,
    },
    {
      title: 'events',
      icon: 'event_note',
      routerLink: `${address}/events`,
      roleSettingsProperty: 'events',
      disabled: true,
      subitems: [
        { title: 'eventBoard', routerLink: `${address}/events` },
        { title: 'postEvent', routerLink: `${address}/events/post`, roleSettingsProperty: 'createevents' },
      ],
    },
    {
      title: 'resources',
      icon: 'insert_drive_file',
      routerLink: `${address}/resources`,
      roleSettingsProperty: 'resources',
      disabled: true,
    },
  ];
}
