/*
 * Wraps a real slice in forgetMember and checks that memberLeft restores its first state; the
 * check in between makes sure that there was something to forget.
 */
import { combineReducers } from '@ngrx/store';
import { appStateFeature } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import { forgetMember } from './forget-member';

it('leaves the next member nothing', () => {
  const reducer = forgetMember(combineReducers({ appState: appStateFeature.reducer }));
  const first = reducer(undefined, { type: 'start' });
  const used = reducer(first, AppActions.setEmbedFormHtml({ html: '<form>' }));
  expect(used).not.toEqual(first);
  expect(reducer(used, AppActions.memberLeft())).toEqual(first);
});
