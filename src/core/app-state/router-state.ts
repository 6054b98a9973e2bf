import type { Params, RouterStateSnapshot } from '@angular/router';
import type { RouterReducerState, RouterStateSerializer } from '@ngrx/router-store';
import { createFeatureSelector } from '@ngrx/store';

/** The page in view, as the store knows it. */
export interface AppRouterState {
  url: string;
  queryParams: Params;
  /** Parameters of the deepest route, which also has those of the routes around it. */
  params: Params;
}

export const selectRouterState = createFeatureSelector<RouterReducerState<AppRouterState>>('routerState');

/** Takes from the router what the store's readers need. */
export class AppRouterSerializer implements RouterStateSerializer<AppRouterState> {
  serialize({ url, root }: RouterStateSnapshot): AppRouterState {
    let deepest = root;
    while (deepest.firstChild) {
      deepest = deepest.firstChild;
    }
    return { url, queryParams: root.queryParams, params: deepest.params };
  }
}
