/*
 * Builds the route lists of the member area, the groups, the volunteer portal, its initiatives and
 * the administration from shared pieces, then joins them under their full addresses in `areas`.
 * The constants are evaluated from top to bottom, so a list has to be declared before another one
 * spreads or filters it. Route lists imported at the top load together with this module, while
 * those behind import() load when their route is matched. Several route objects stand in more than
 * one list, so a change to one of them shows in each place.
 */
import type { Route, Routes } from '@angular/router';
import { settingsRoutes } from '../admin/settings/settings.routes';
import { analyticsRoutes } from '../analytics/analytics.routes';
import { groupAdminRoutes, initiativeAdminRoutes, volunteerAdminRoutes } from '../groups/admin/group-admin.routes';
import { groupMailRoutes, mailRoutes } from '../mail/mail.routes';
import { mentoringRoutes } from '../mentoring/mentoring.routes';

/** For administrators and for members who run some. */
const mentoringPrograms: Route = {
  path: 'programs',
  // This one object serves /mentoring/programs and /admin/mentoring/programs. In the member area
  // it stands before mentoringRoutes, so it is tried first there.
  loadChildren: () => import('./mentoring-programs.routes').then((m) => m.mentoringProgramsRoutes),
};

/**
 * A list and not a single route, because it is handed as an argument to the admin routes of
 * volunteers and of initiatives; the administration spreads it among its mentoring pages.
 */
const mentoringTemplates: Routes = [
  {
    path: 'templates',
    loadChildren: () => import('../mentoring/templates/templates.routes').then((m) => m.templatesRoutes),
  },
];

/** What stands in the frame of the member area. */
export const portalAreas: Routes = [
  { path: 'feed', loadChildren: () => import('../feed/feed.routes').then((m) => m.feedRoutes) },
  { path: 'messages', loadChildren: () => import('../messages/messages.routes').then((m) => m.messagesRoutes) },
  {
    path: 'invite-message/:id',
    // The id is a part of the path and has to be present: 'invite-message/7' matches with the id
    // '7', as text, while 'invite-message' alone does not match this entry.
    loadChildren: () => import('../messages/invitation/invitation.routes').then((m) => m.invitationRoutes),
  },
  { path: 'directory', loadChildren: () => import('../directory/directory.routes').then((m) => m.directoryRoutes) },
  { path: 'events', loadChildren: () => import('../events/events.routes').then((m) => m.eventsRoutes) },
  { path: 'jobs', loadChildren: () => import('../jobs/jobs.routes').then((m) => m.jobsRoutes) },
  { path: 'business-hub', loadChildren: () => import('../business/business.routes').then((m) => m.businessRoutes) },
  {
    path: 'mentoring',
    children: [mentoringPrograms, ...mentoringRoutes],
  },
  {
    path: 'photos-albums',
    // The same route list also opens under a group, so its pages have to work with and without a
    // group id in the address.
    loadChildren: () => import('../photos-albums/photos-albums.routes').then((m) => m.photosAlbumsRoutes),
  },
  { path: 'resources', loadChildren: () => import('../resources/resources.routes').then((m) => m.resourcesRoutes) },
  {
    path: 'survey/:id',
    loadChildren: () => import('../surveys/fill-in/survey-result.routes').then((m) => m.surveyResultRoutes),
  },
  { path: 'user/:id', loadChildren: () => import('../profile/profile.routes').then((m) => m.profileRoutes) },
  {
    path: 'prepopulated/user/:id',
    // Three segments are needed here. The entry 'user/:id' above cannot take such an address,
    // since its first segment is 'prepopulated', so the order of these two does not matter.
    loadChildren: () =>
      import('../profile/prepopulated/prepopulated-profile.routes').then((m) => m.prepopulatedProfileRoutes),
  },
  {
    path: 'settings/:id',
    loadChildren: () => import('../settings/user-settings.routes').then((m) => m.userSettingsRoutes),
  },
];

/** What stands beside the frame of a group. */
export const groupPages: Routes = [
  {
    path: '',
    pathMatch: 'full',
    title: 'groups',
    // Opens for /groups alone: with pathMatch 'full' the empty path matches only when no segment
    // is left.
    loadComponent: () => import('../groups/board/groups-board.component').then((m) => m.GroupsBoardComponent),
  },
  {
    path: 'create',
    title: 'CreateNewGroup',
    // In `areas` this entry has to stay before ':id'. The other way round, /groups/create would be
    // read as the group whose id is 'create'.
    loadChildren: () => import('../groups/create/group-create.routes').then((m) => m.groupCreateRoutes),
  },
];

/** What stands in the frame of a group. */
export const groupAreas: Routes = [
  { path: 'feed', loadChildren: () => import('../feed/feed.routes').then((m) => m.groupFeedRoutes) },
  { path: 'events', loadChildren: () => import('../events/events.routes').then((m) => m.groupEventsRoutes) },
  { path: 'resources', loadChildren: () => import('../resources/resources.routes').then((m) => m.resourcesRoutes) },
  {
    path: 'photos-albums',
    // Albums, resources and jobs reuse the lists of the member area, whereas feed and events have
    // lists of their own for groups.
    loadChildren: () => import('../photos-albums/photos-albums.routes').then((m) => m.photosAlbumsRoutes),
  },
  {
    path: 'members',
    loadChildren: () => import('../groups/members/group-members.routes').then((m) => m.groupMembersRoutes),
  },
  { path: 'jobs', loadChildren: () => import('../jobs/jobs.routes').then((m) => m.jobsRoutes) },
  { path: 'messaging', children: groupMailRoutes },
  {
    path: 'about',
    title: 'about',
    loadComponent: () => import('../groups/about/group-about.component').then((m) => m.GroupAboutComponent),
  },
  {
    path: 'analytics',
    title: 'statistics',
    // A single page for a group; the administration has a whole list of routes under the same path
    // name.
    loadComponent: () => import('../analytics/group/group-analytics.component').then((m) => m.GroupAnalyticsComponent),
  },
  {
    path: 'subgroups',
    title: 'subgroups',
    loadChildren: () => import('../groups/subgroups/subgroups.routes').then((m) => m.subgroupsRoutes),
  },
  {
    path: 'admin',
    children: groupAdminRoutes([
      {
        path: 'import-jobs',
        // Handed to groupAdminRoutes as an extra entry. The same job import also opens at
        // /admin/manage-jobs/import, so a change to it reaches both places.
        loadChildren: () => import('../feed-import/feed-import.routes').then((m) => m.jobsImportRoutes),
      },
    ]),
  },
];

/**
 * Picks entries of groupAreas by the first segment of their path and puts a redirect to 'feed' in
 * front, so the names given should include 'feed'. For ('about', 'feed') the result is the
 * redirect, feed, about: the order is that of groupAreas, not of the arguments. A name that
 * groupAreas lacks is dropped without an error. The `!` holds because split() with a separator
 * gives at least one element, even for an empty path.
 */
const pagesOfGroup = (...names: string[]): Routes => [
  { path: '', pathMatch: 'full', redirectTo: 'feed' },
  ...groupAreas.filter(({ path = '' }) => names.includes(path.split('/')[0]!)),
];

/** What stands in the frame of the volunteer portal, which has some of the pages of a group. */
export const volunteerAreas: Routes = [
  ...pagesOfGroup('feed', 'members', 'photos-albums', 'events', 'about'),
  { path: 'admin', children: volunteerAdminRoutes(mentoringTemplates) },
  {
    path: 'initiatives',
    title: 'initiatives',
    // Reached at /volunteer/initiatives. With an id behind it, as in /volunteer/initiatives/5, the
    // address matches the longer entry that stands before 'volunteer' in `areas`.
    loadComponent: () =>
      import('../groups/volunteers/initiatives-board.component').then((m) => m.InitiativesBoardComponent),
  },
];

/** The same for one of its initiatives. */
export const initiativeAreas: Routes = [
  ...pagesOfGroup('feed', 'members', 'photos-albums', 'events', 'resources', 'messaging', 'about'),
  { path: 'admin', children: initiativeAdminRoutes(mentoringTemplates) },
];

/** What stands in the frame of the administration. */
export const adminAreas: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'analytics/engagement' },
  { path: 'settings', children: settingsRoutes },
  {
    path: 'manage-jobs',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'settings' },
      {
        path: 'settings',
        title: 'settings',
        // The redirect above is relative, so /admin/manage-jobs leads to
        // /admin/manage-jobs/settings.
        loadComponent: () => import('../jobs/admin/jobs-rss.component').then((m) => m.JobsRssComponent),
      },
      {
        path: 'import',
        loadChildren: () => import('../feed-import/feed-import.routes').then((m) => m.jobsImportRoutes),
      },
    ],
  },
  {
    path: 'manage-events',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'import' },
      {
        path: 'import',
        // Jobs and events take different exports of one import module, so both areas share its
        // code once it has been loaded.
        loadChildren: () => import('../feed-import/feed-import.routes').then((m) => m.eventsImportRoutes),
      },
    ],
  },
  { path: 'news', loadChildren: () => import('../news/news.routes').then((m) => m.newsRoutes) },
  {
    path: 'giving-back',
    loadChildren: () => import('../mentoring/admin/giving-back.routes').then((m) => m.givingBackRoutes),
  },
  {
    path: 'mentoring',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'settings' },
      {
        path: 'settings',
        // Where /admin/mentoring leads by its redirect. The templates and programs that follow are
        // siblings of this page, not children.
        loadChildren: () =>
          import('../mentoring/admin/mentoring-settings.routes').then((m) => m.mentoringSettingsRoutes),
      },
      ...mentoringTemplates,
      mentoringPrograms,
    ],
  },
  {
    path: 'manage-users',
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'approval' },
      {
        path: 'approval',
        // The first page of user management, by the redirect above. If this path is renamed, the
        // redirect has to change with it, since it names its target as plain text.
        loadChildren: () => import('../admin/manage-users/approval/approval.routes').then((m) => m.approvalRoutes),
      },
      {
        path: 'affiliations',
        loadChildren: () =>
          import('../admin/manage-users/affiliations/affiliations.routes').then((m) => m.affiliationsRoutes),
      },
      {
        path: 'profile-attributes',
        loadChildren: () =>
          import('../admin/manage-users/attributes/profile-attributes.routes').then((m) => m.profileAttributesRoutes),
      },
      {
        path: 'user-data-management',
        loadChildren: () =>
          import('../admin/manage-users/data-management/data-management.routes').then((m) => m.dataManagementRoutes),
      },
    ],
  },
  { path: 'analytics', children: analyticsRoutes },
  { path: 'badges', loadChildren: () => import('../admin/badges/badges.routes').then((m) => m.badgesRoutes) },
  { path: 'surveys', loadChildren: () => import('../surveys/surveys.routes').then((m) => m.surveysRoutes) },
  { path: 'mail', children: mailRoutes },
  { path: 'crm', loadChildren: () => import('../admin/crm/crm.routes').then((m) => m.crmRoutes) },
  {
    path: 'business-directory',
    loadChildren: () => import('../business/admin/business-directory.routes').then((m) => m.businessDirectoryRoutes),
  },
  {
    path: 'static-pages',
    loadChildren: () => import('../admin/static-pages/static-pages.routes').then((m) => m.staticPagesRoutes),
  },
  {
    path: 'pwa',
    title: 'PWA Actions',
    loadComponent: () => import('../admin/pwa/pwa.component').then((m) => m.PwaComponent),
  },
];

/**
 * Every area by its address. One line here opens an area: its entries in menus, its tabs and buttons appear with it.
 * Frames, guards and the order of the areas are in `portal/` and `admin/`.
 */
export const areas: Routes = [
  ...portalAreas,
  { path: 'groups', children: [...groupPages, { path: ':id', children: groupAreas }] },
  { path: 'volunteer/initiatives/:id', children: initiativeAreas },
  { path: 'volunteer', children: volunteerAreas },
  { path: 'admin', children: adminAreas },
];
