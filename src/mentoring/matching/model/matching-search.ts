import type { ZnMentoringMatchMemberTypeEnum } from '../../model/match-member-type';
import type { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';
import type { AutoMatch, MentoringMatch } from './auto-match';
import type { ZnMentoringProcessTypeEnum } from './match-mail';
import type { MentoringMatchingFilters } from './matching-filter';
import type { MatchingSide } from './matching-side';
import type { MatchingUser } from './matching-user';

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

/** The search among all partners of a seeker. */
export interface PartnerSearch {
  seekerId: number;
  text: string;
}
