import { createFeature, createReducer, on } from '@ngrx/store';
import { ZnMentoringMatchMemberTypeEnum } from '../model/match-member-type';
import { MentoringMatchingDirectionTypeEnum } from '../model/matching-direction-type';
import { MatchingActions } from './matching.actions';
import type { AutoMatchedPair, MentoringMatch } from './model/auto-match';
import { ZnMentoringProcessTypeEnum } from './model/match-mail';
import {
  type ChosenMatch,
  type MatchConfirmation,
  type MatchingChoices,
  MatchingFlowTypeEnum,
  type MatchingSearch,
  type PartnerSearch,
  type SeekersPlace,
} from './model/matching-search';
import { type MatchingSide, MentoringFilterTypeEnum } from './model/matching-side';

export interface MentoringMatchingState {
  /** Address of the search page that all this belongs to. */
  place: string;
  choices: MatchingChoices;
  /** The search whose results are on show. */
  search: MatchingSearch | null;
  seekers: SeekersPlace;
  /** Of the proposed pairs, those that nobody wants. */
  takenOut: readonly string[];
  /** Nothing while the suggestions are on show. */
  partnerSearch: PartnerSearch | null;
  match: ChosenMatch | null;
  confirmation: MatchConfirmation;
}

const everybody: MatchingSide = { kind: MentoringFilterTypeEnum.All, users: [], filter: null };

const newSearch = { search: null, seekers: { count: 0, openId: null }, takenOut: [], partnerSearch: null, match: null };

const initialState: MentoringMatchingState = {
  place: '',
  choices: {
    direction: MentoringMatchingDirectionTypeEnum.SuggestedMentorsForMentees,
    flow: MatchingFlowTypeEnum.AutoMatch,
    mentors: everybody,
    mentees: everybody,
    participants: everybody,
  },
  ...newSearch,
  confirmation: {
    processType: ZnMentoringProcessTypeEnum.Suggested,
    matchMemberType: ZnMentoringMatchMemberTypeEnum.Both,
  },
};

/** What the pages of a search hand on to each other. Lists and answers belong to the page that shows them. */
export const matchingFeature = createFeature({
  name: 'mentoringMatching',
  reducer: createReducer(
    initialState,
    on(MatchingActions.openSearch, (state, { place, isNew }) =>
      isNew || place !== state.place ? { ...initialState, place } : state,
    ),
    on(MatchingActions.changeChoices, (state, { choices }) => ({
      ...state,
      choices: { ...state.choices, ...choices },
    })),
    on(MatchingActions.startSearch, (state, { search }) => ({ ...state, ...newSearch, search })),
    on(MatchingActions.leaveSeekers, (state, { seekers }) => ({ ...state, seekers })),
    on(MatchingActions.leavePairs, (state, { takenOut }) => ({ ...state, takenOut })),
    on(MatchingActions.searchPartners, (state, { partnerSearch }) => ({ ...state, partnerSearch })),
    on(MatchingActions.chooseMatch, (state, { match }) => ({ ...state, match })),
    // Whoever did not wait for it may have chosen the next one.
    on(MatchingActions.finishMatch, (state, { match }) => ({
      ...state,
      search: state.search && withoutPairs(state.search, match.pairs),
      match: state.match === match ? null : state.match,
    })),
    on(MatchingActions.changeConfirmation, (state, { confirmation }) => ({
      ...state,
      confirmation: { ...state.confirmation, ...confirmation },
    })),
  ),
});

/** Of the proposed pairs, those that are left. */
function withoutPairs(search: MatchingSearch, done: readonly MentoringMatch[]): MatchingSearch {
  const { autoMatch } = search;
  const isLeft = ({ mentor, mentee }: AutoMatchedPair): boolean =>
    !done.some(({ mentorId, menteeId }) => mentorId === mentor.id && menteeId === mentee.id);
  return autoMatch
    ? { ...search, autoMatch: { ...autoMatch, matchedPairs: autoMatch.matchedPairs.filter(isLeft) } }
    : search;
}
