import type { NavbarItem } from './navbar-item';
import type { PageTypeLink } from './page-type-link';

/** The menu of the member area. */
export const PortalNavbarItems: readonly NavbarItem[] = [
  { title: 'feed', icon: 'web', routerLink: '/feed' },
  { title: 'directory', icon: 'folder_shared', routerLink: '/directory' },
  {
    title: 'mentoring',
    icon: 'teach',
    alternateIcon: true,
    routerLink: '/mentoring',
    subitems: [
      { title: 'findAMentor', routerLink: '/mentoring', exact: true },
      { title: 'mentoringRelationships', routerLink: '/mentoring/relationships' },
      {
        title: 'mentorPrograms_Programs',
        routerLink: '/mentoring/programs',
        roleSettingsProperty: 'mentoringprograms',
        hideIfDisabled: true,
        hideIfMobile: true,
      },
      { title: 'settings', routerLink: '/mentoring/settings' },
    ],
  },
  {
    title: 'jobs',
    icon: 'work',
    routerLink: '/jobs',
    subitems: [
      { title: 'jobBoard', routerLink: '/jobs', exact: true },
      { title: 'postAJob', routerLink: '/jobs/post' },
    ],
  },
  { title: 'photos', icon: 'photo', routerLink: '/photos-albums' },
  { title: 'Groups', icon: 'account-group', alternateIcon: true, routerLink: '/groups', subitems: [] },
  {
    title: 'volunteer',
    icon: 'hand-heart-outline',
    alternateIcon: true,
    routerLink: '/volunteer',
    featureSettingsProperty: 'isVolunteersEnabled',
    hideIfDisabled: true,
  },
  {
    title: 'events',
    icon: 'event_note',
    routerLink: '/events',
    subitems: [
      { title: 'eventBoard', routerLink: '/events', exact: true },
      { title: 'postEvent', routerLink: '/events/post' },
    ],
  },
  { title: 'businessDirectory', icon: 'card-account-details', alternateIcon: true, routerLink: '/business-hub' },
  { title: 'resources', icon: 'insert_drive_file', routerLink: '/resources' },
];

export const PortalPageTypeLinks: readonly PageTypeLink[] = [
  { ePageType: 'directory', routerLink: '/directory' },
  { ePageType: 'mentoring', routerLink: '/mentoring' },
  { ePageType: 'createjobs', routerLink: '/jobs/post' },
  { ePageType: 'jobs', routerLink: '/jobs' },
  { ePageType: 'album', routerLink: '/photos-albums' },
  { ePageType: 'createevents', routerLink: '/events/post' },
  { ePageType: 'groups', routerLink: '/groups' },
  { ePageType: 'events', routerLink: '/events' },
  { ePageType: 'feed', routerLink: '/feed' },
  { ePageType: 'businesses', routerLink: '/business-hub' },
  { ePageType: 'resources', routerLink: '/resources' },
  { ePageType: 'volunteer', routerLink: '/volunteer' },
];
