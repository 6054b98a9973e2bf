/*
 * Places the pages of the member area under one portal component, which stays in place while the
 * member moves between them. The bare address leads on to `feed`, and the areas, the groups and
 * the volunteer pages share the same guards.
 */
import type { Routes } from '@angular/router';
import { AuthGuard } from '../../core/guards/auth.guard';
import { PermissionsGuard } from '../../core/guards/permissions.guard';
import { provideVideoCalls } from '../../calls/provide-video-calls';
import { provideAreaPages } from '../../core/navigation/area-pages';
import { areas, portalAreas } from '../areas';
import { AppPortalComponent } from './app-portal.component';

/**
 * Written after the spread of an area below, so it replaces guards that the area may bring along.
 */
const canActivate = [AuthGuard, PermissionsGuard];

/** The member area. Each of its parts loads when it is first visited. */
export const portalRoutes: Routes = [
  {
    path: '',
    component: AppPortalComponent,
    providers: [provideAreaPages(areas), provideVideoCalls()],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'feed' },
      ...portalAreas.map((area) => ({ ...area, canActivate })),
      {
        path: 'groups',
        canActivate,
        loadChildren: () => import('../groups/groups.routes').then((m) => m.groupsRoutes),
      },
      {
        path: 'volunteer',
        canActivate,
        loadChildren: () => import('../groups/groups.routes').then((m) => m.volunteerRoutes),
      },
    ],
  },
];
