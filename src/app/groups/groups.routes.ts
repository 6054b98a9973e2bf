import type { Routes } from '@angular/router';
import { groupAreas, groupPages } from '../areas';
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
