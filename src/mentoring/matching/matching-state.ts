import { createFeature, createReducer, on } from '@ngrx/store';
import { ZnMentoringMatchMemberTypeEnum } from '../model/match-member-type';
import { MentoringMatchingDirectionTypeEnum } from '../model/matching-direction-type';
import { MatchingActions } from './matching.actions';
import type { AutoMatch, AutoMatchedPair, MentoringMatch } from './model/auto-match';
import { ZnMentoringProcessTypeEnum } from './model/match-mail';
import type { MentoringMatchingFilters } from './model/matching-filter';
import { type MatchingSide, MentoringFilterTypeEnum } from './model/matching-side';
import type { MatchingUser } from './model/matching-user';

export enum MatchingFlowTypeEnum {
  AutoMatch = 0,
  ManualMatch = 1,
}

/** What is chosen on the search page. */
export interface MatchingChoices {
  direction: MentoringMatchingDirectionTypeEnum;
  flow: MatchingFlowTypeEnum;
  mentors: MatchingSide;
  mentees: MatchingSide;
  /** Whom the program is to get. */
  participants: MatchingSide;
}

/** A search as it was started. What is chosen after that belongs to the next one. */
export interface MatchingSearch {
  direction: MentoringMatchingDirectionTypeEnum;
  flow: MatchingFlowTypeEnum;
  filters: MentoringMatchingFilters;
  /** Who is looked for, in words; empty where it is everybody. */
  summaries: Record<'mentors' | 'mentees', string>;
  /** What the back end has found by itself; nothing where partners are chosen by hand. */
  autoMatch: AutoMatch | null;
}

/** The pairs that are to be brought together. */
export interface ChosenMatch {
  /** None where the back end finds them in the background. */
  pairs: readonly MentoringMatch[];
  /** The two of a pair that was chosen by hand. */
  people: MatchedPeople | null;
  /** Address of the page where they were chosen. */
  chosenAt: string;
}

export interface MatchedPeople {
  mentor: MatchingUser;
  mentee: MatchingUser;
}

/** What becomes of a match, and who gets a mail where it is only suggested. */
export interface MatchConfirmation {
  processType: ZnMentoringProcessTypeEnum;
  matchMemberType: ZnMentoringMatchMemberTypeEnum;
}

/** How the list of seekers was left, for whoever comes back to it. */
export interface SeekersPlace {
  count: number;
  openId: number | null;
}

export interface MentoringMatchingState {
  /** Address of the search page that all this belongs to. */
  place: string;
  choices: MatchingChoices;
  /** The search whose results are on show. */
  search: MatchingSearch | null;
  seekers: SeekersPlace;
  /** The search among all partners of a seeker; nothing while the suggestions are on show. */
  partnerSearch: { seekerId: number; text: string } | null;
  match: ChosenMatch | null;
  confirmation: MatchConfirmation;
}

const everybody: MatchingSide = { kind: MentoringFilterTypeEnum.All, users: [], filter: null };

const newSearch = { search: null, seekers: { count: 0, openId: null }, partnerSearch: null, match: null };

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
    on(MatchingActions.searchPartners, (state, { partnerSearch }) => ({ ...state, partnerSearch })),
    on(MatchingActions.chooseMatch, (state, { match }) => ({ ...state, match })),
    on(MatchingActions.finishMatch, (state) => ({
      ...state,
      search: state.search && withoutPairs(state.search, state.match?.pairs ?? []),
      match: null,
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
