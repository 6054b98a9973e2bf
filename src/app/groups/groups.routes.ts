import type { Routes } from '@angular/router';
import { PermissionsGuard } from '../../core/guards/permissions.guard';
import { InitiativeExistsGuard } from '../../groups/volunteers/initiative-exists.guard';
import { groupAreas, groupPages, initiativeAreas, volunteerAreas } from '../areas';
import { GroupContainerComponent } from './group-container.component';
import { GroupMemberGuard, GroupRouteGuard } from './group.guards';

/** The groups' own pages, and those of one group in their frame. */
export const groupsRoutes: Routes = [
  ...groupPages,
  {
    path: ':id',
    component: GroupContainerComponent,
    canActivateChild: [GroupRouteGuard, GroupMemberGuard],
    children: [{ path: '', pathMatch: 'full', redirectTo: 'feed' }, ...groupAreas],
  },
];

const guardedPages = ['members', 'photos-albums', 'events', 'resources'];

/** Some pages of volunteers are only for those to whom the platform opens such pages. Their feed lets everybody in. */
const guarded = (areas: Routes): Routes =>
  areas.map((area) => (guardedPages.includes(area.path ?? '') ? { ...area, canActivate: [PermissionsGuard] } : area));

/** The volunteer portal, which is a group too, and its initiatives, in the same frame. */
export const volunteerRoutes: Routes = [
  {
    path: '',
    component: GroupContainerComponent,
    canActivateChild: [GroupMemberGuard],
    children: [
      ...guarded(volunteerAreas),
      { path: 'initiatives/:id', canActivate: [InitiativeExistsGuard], children: guarded(initiativeAreas) },
    ],
  },
];
