import type { Routes } from '@angular/router';

/** What every kind of group has. The pages learn from their address whose they are. */
const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'details' },
  {
    path: 'details',
    title: 'details',
    loadComponent: () => import('./details/group-admin-details.component').then((m) => m.GroupAdminDetailsComponent),
  },
  {
    path: 'settings',
    title: 'settings',
    loadComponent: () => import('./settings/group-admin-settings.component').then((m) => m.GroupAdminSettingsComponent),
  },
  {
    path: 'approval',
    title: 'approval',
    loadComponent: () => import('./approval/group-admin-approval.component').then((m) => m.GroupAdminApprovalComponent),
  },
  {
    path: 'members',
    title: 'members',
    loadComponent: () => import('./members/group-admin-members.component').then((m) => m.GroupAdminMembersComponent),
  },
  {
    path: 'widgets',
    title: 'widgets',
    loadChildren: () => import('./widgets/group-admin-widgets.routes').then((m) => m.groupAdminWidgetsRoutes),
  },
];

/** The volunteer portal and its initiatives have tabs of their own; those of a group are in its header. */
const withTabs = (children: Routes): Routes => [
  {
    path: '',
    loadComponent: () => import('./volunteer-admin.component').then((m) => m.VolunteerAdminComponent),
    children,
  },
];

/** The administration of a group, with the pages that other areas have there, such as the import of jobs. */
export const groupAdminRoutes = (others: Routes): Routes => [
  ...pages,
  {
    path: 'subgroups',
    title: 'subgroups',
    loadChildren: () => import('./subgroups/group-admin-subgroups.routes').then((m) => m.groupAdminSubgroupsRoutes),
  },
  ...others,
];

/** The same for the volunteer portal. */
export const volunteerAdminRoutes = (others: Routes): Routes =>
  withTabs([
    ...pages,
    {
      path: 'initiatives',
      title: 'initiatives',
      loadComponent: () => import('./subgroups/admin-initiatives.component').then((m) => m.AdminInitiativesComponent),
    },
    {
      path: 'initiatives/create',
      title: 'CreateNewInitiative',
      loadComponent: () => import('../create/group-create.component').then((m) => m.GroupCreateComponent),
    },
    ...others,
  ]);

/** The same for one of its initiatives. */
export const initiativeAdminRoutes = (others: Routes): Routes => withTabs([...pages, ...others]);
