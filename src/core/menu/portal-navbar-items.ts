import type { NavbarItem } from './navbar-item';

/** The menu of the member area. */
export const PortalNavbarItems: readonly NavbarItem[] = [
  { title: 'feed', icon: 'web', routerLink: '/feed', roleSettingsProperty: 'feed' },
  { title: 'directory', icon: 'folder_shared', routerLink: '/directory', roleSettingsProperty: 'directory' },
  {
    title: 'mentoring',
    icon: 'teach',
    alternateIcon: true,
    routerLink: '/mentoring',
    roleSettingsProperty: 'mentoring',
    subitems: [
      { title: 'findAMentor', routerLink: '/mentoring', exact: true },
      { title: 'mentoringRelationships', routerLink: '/mentoring/relationships' },
      {
        title: 'mentorPrograms_Programs',
        routerLink: '/mentoring/programs',
        roleSettingsProperty: 'mentoringprograms',
        hideIfMobile: true,
      },
      { title: 'settings', routerLink: '/mentoring/settings' },
    ],
  },
  {
    title: 'jobs',
    icon: 'work',
    routerLink: '/jobs',
    roleSettingsProperty: 'jobs',
    subitems: [
      { title: 'jobBoard', routerLink: '/jobs', exact: true },
      { title: 'postAJob', routerLink: '/jobs/post', roleSettingsProperty: 'createjobs' },
    ],
  },
  { title: 'photos', icon: 'photo', routerLink: '/photos-albums', roleSettingsProperty: 'album' },
  {
    title: 'Groups',
    icon: 'account-group',
    alternateIcon: true,
    routerLink: '/groups',
    roleSettingsProperty: 'groups',
  },
  {
    title: 'volunteer',
    icon: 'hand-heart-outline',
    alternateIcon: true,
    routerLink: '/volunteer',
    roleSettingsProperty: 'volunteer',
    featureSettingsProperty: 'isVolunteersEnabled',
  },
  {
    title: 'events',
    icon: 'event_note',
    routerLink: '/events',
    roleSettingsProperty: 'events',
    subitems: [
      { title: 'eventBoard', routerLink: '/events', exact: true },
      { title: 'postEvent', routerLink: '/events/post', roleSettingsProperty: 'createevents' },
    ],
  },
  {
    title: 'businessDirectory',
    icon: 'card-account-details',
    alternateIcon: true,
    routerLink: '/business-hub',
    roleSettingsProperty: 'businesses',
    featureSettingsProperty: 'isBusinessDirectoryEnabled',
  },
  { title: 'resources', icon: 'insert_drive_file', routerLink: '/resources', roleSettingsProperty: 'resources' },
];
