/*
 * Opens the subgroups page at the empty path and registers the store slice and its effects on the
 * route, so both exist before the component selects from the store and dispatches.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { subgroupsFeature } from '../../subgroups/subgroups-state';
import { SubgroupsEffects } from '../../subgroups/subgroups.effects';
import { GroupAdminSubgroupsComponent } from './group-admin-subgroups.component';

export const groupAdminSubgroupsRoutes: Routes = [
  {
    path: '',
    providers: [provideState(subgroupsFeature), provideEffects(SubgroupsEffects)],
    component: GroupAdminSubgroupsComponent,
  },
];
