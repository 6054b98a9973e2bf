import { createActionGroup, props } from '@ngrx/store';
import type {
  ChosenMatch,
  MatchConfirmation,
  MatchingChoices,
  MatchingSearch,
  PartnerSearch,
  SeekersPlace,
} from './model/matching-search';

/** The way from a search over its results to a match. */
export const MatchingActions = createActionGroup({
  source: 'Mentoring',
  events: {
    /** Goes on with the search of this address, unless that is to begin anew. */
    'Open Search': props<{ place: string; isNew: boolean }>(),
    'Change Choices': props<{ choices: Partial<MatchingChoices> }>(),
    'Start Search': props<{ search: MatchingSearch }>(),
    'Leave Seekers': props<{ seekers: SeekersPlace }>(),
    /** Pairs that are not to be brought together, as `mentorId menteeId`. */
    'Leave Pairs': props<{ takenOut: readonly string[] }>(),
    'Search Partners': props<{ partnerSearch: PartnerSearch | null }>(),
    'Choose Match': props<{ match: ChosenMatch }>(),
    /** Its people have been brought together, or have heard of each other. */
    'Finish Match': props<{ match: ChosenMatch }>(),
    'Change Confirmation': props<{ confirmation: Partial<MatchConfirmation> }>(),
  },
});
