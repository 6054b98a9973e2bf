import type { Routes } from '@angular/router';
import { groupAreas } from '../areas';
import { GroupContainerComponent } from './group-container.component';
import { GroupMemberGuard, GroupRouteGuard } from './group.guards';

/** The pages of one group, in their frame. */
export const groupsRoutes: Routes = [
  {
    path: ':id',
    component: GroupContainerComponent,
    canActivateChild: [GroupRouteGuard, GroupMemberGuard],
    children: [{ path: '', pathMatch: 'full', redirectTo: 'feed' }, ...groupAreas],
  },
];
