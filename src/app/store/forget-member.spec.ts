import { combineReducers, createReducer, on } from '@ngrx/store';
import { appStateFeature } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import { forgetMember } from './forget-member';

it('leaves the next member nothing but the page in view', () => {
  const reducer = forgetMember(
    combineReducers({
      appState: appStateFeature.reducer,
      routerState: createReducer(
        '',
        on(AppActions.setEmbedFormHtml, () => '/feed'),
      ),
    }),
  );
  const first = reducer(undefined, { type: 'start' });
  const used = reducer(first, AppActions.setEmbedFormHtml({ html: '<form>' }));
  expect(reducer(used, AppActions.memberLeft())).toEqual({ ...first, routerState: '/feed' });
});
