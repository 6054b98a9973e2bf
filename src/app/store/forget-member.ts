import type { ActionReducer } from '@ngrx/store';
import { AppActions } from '../../core/app-state/app.actions';

type RootState = Record<string, unknown>;

/** Gives every slice its first state back when a member leaves; the page in view stays. */
export function forgetMember(reducer: ActionReducer<RootState>): ActionReducer<RootState> {
  return (state, action) =>
    reducer(action.type === AppActions.memberLeft.type ? { routerState: state?.['routerState'] } : state, action);
}
