import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { pathOf } from '../../core/navigation/page-address';
import { leavePageQuestion } from '../../shared/unsaved-changes/protect-changes';
import { matchingFeature } from './matching-state';
import { MatchingActions } from './matching.actions';

/** What is chosen survives a look at the results or at a profile; whoever comes from the programs begins anew. */
export const openSearch: CanActivateFn = (_route, { url }) => {
  const place = pathOf(url);
  const programs = place.split('/').slice(0, -3).join('/');
  const { url: from } = inject(Router);
  inject(Store).dispatch(
    MatchingActions.openSearch({ place, isNew: from.startsWith(programs) && !from.startsWith(place) }),
  );
  return true;
};

/** Pages that follow a search lead back to it where there is none, as after a reload. */
export const mustHave =
  (what: 'search' | 'match'): CanActivateFn =>
  (_route, { url }) => {
    const place = pathOf(url).split('/').slice(0, -1).join('/');
    const state = inject(Store).selectSignal(matchingFeature.selectMentoringMatchingState)();
    return (state.place === place && state[what] !== null) || inject(Router).parseUrl(place);
  };

/** The way back to the search and on to a match loses nothing; the way out of it does. */
export const leavesMatching = (address: string): boolean => /\/(programs|users)$/.test(pathOf(address));

export const leaveMatchingQuestion = { ...leavePageQuestion, deactivationMessage: 'mentorPrograms_CanDoMatchLater' };
