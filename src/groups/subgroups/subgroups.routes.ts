/*
 * Provides the subgroups feature and its effects on the route, so that they are there when the
 * page dispatches its first actions.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { subgroupsFeature } from './subgroups-state';
import { SubgroupsEffects } from './subgroups.effects';
import { SubgroupsPageComponent } from './subgroups-page.component';

export const subgroupsRoutes: Routes = [
  {
    path: '',
    providers: [provideState(subgroupsFeature), provideEffects(SubgroupsEffects)],
    component: SubgroupsPageComponent,
  },
];
