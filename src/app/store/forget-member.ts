import type { ActionReducer } from '@ngrx/store';
import { AppActions } from '../../core/app-state/app.actions';

/** Gives every slice its first state back when a member leaves; the page in view stays. */
export function forgetMember<S extends { routerState?: unknown }>(reducer: ActionReducer<S>): ActionReducer<S> {
  return (state, action) =>
    reducer(action.type === AppActions.memberLeft.type ? ({ routerState: state?.routerState } as S) : state, action);
}
