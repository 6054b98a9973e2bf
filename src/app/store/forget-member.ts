import type { ActionReducer } from '@ngrx/store';
import { AppActions } from '../../core/app-state/app.actions';

/** Gives every slice its first state back when a member leaves. */
export function forgetMember<S>(reducer: ActionReducer<S>): ActionReducer<S> {
  return (state, action) => reducer(action.type === AppActions.memberLeft.type ? undefined : state, action);
}
