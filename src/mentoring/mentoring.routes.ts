/*
 * Maps the addresses of a member's mentoring to pages, each loaded only when it is first visited.
 * Relationships have a frame of their own with one child per status, whose paths come from pathOf
 * rather than being written out here.
 */
import type { Routes } from '@angular/router';
import { RequestStatus } from '../profile/model/request-status';
import { pathOf } from './relationships/status-path';

/**
 * Shared by the four statuses below, which differ only in the status put into the route data.
 */
const loadList = () => import('./relationships/relationships-list.component').then((m) => m.RelationshipsListComponent);

/** The member's mentoring. */
export const mentoringRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    title: 'mentoring',
    loadComponent: () => import('./home/mentoring-landing-page.component').then((m) => m.MentoringLandingPageComponent),
  },
  {
    path: 'relationships',
    title: 'mentoringRelationships',
    loadComponent: () => import('./relationships/relationships.component').then((m) => m.RelationshipsComponent),
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () =>
          import('./relationships/relationships-start.component').then((m) => m.RelationshipsStartComponent),
      },
      {
        path: pathOf(RequestStatus.Pending),
        // Pending requests have a page of their own, so this route carries no status in its data.
        loadComponent: () => import('./relationships/pending.component').then((m) => m.PendingComponent),
      },
      ...[RequestStatus.Current, RequestStatus.Declined, RequestStatus.Canceled, RequestStatus.Past].map((status) => ({
        path: pathOf(status),
        data: { status },
        loadComponent: loadList,
      })),
    ],
  },
  {
    path: 'settings',
    title: 'mentoringSettings',
    loadComponent: () =>
      import('./settings/member-mentoring-settings.component').then((m) => m.MemberMentoringSettingsComponent),
  },
];
