import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { injectMatchingPlace, injectSearch } from '../matching-place';
import { MatchingActions } from '../matching.actions';
import type { MatchingUser } from '../model/matching-user';
import { peopleOf } from '../pieces/roles';

/** Goes on to the confirmation with a pair that was made by hand. */
export function injectChoosePartner(): (seeker: MatchingUser, partner: MatchingUser) => void {
  const store = inject(Store);
  const router = inject(Router);
  const place = injectMatchingPlace();
  const { direction } = injectSearch();
  return (seeker, partner) => {
    const people = peopleOf(direction, seeker, partner);
    const pairs = [{ mentorId: people.mentor.id, menteeId: people.mentee.id }];
    store.dispatch(MatchingActions.chooseMatch({ match: { pairs, people, chosenAt: router.url } }));
    void router.navigateByUrl(`${place.search}/confirm`);
  };
}
