import type { MatchingIndications, MatchingUser } from './matching-user';

/** Of many people the pairs are made in the background, of too many there are none. */
export enum MentoringAutoMatchProcessType {
  Standard = 1,
  HighUsersCount = 2,
  ExceedUsersLimit = 3,
}

export interface AutoMatchedPair {
  mentor: MatchingUser;
  mentee: MatchingUser;
  percent: number;
}

/** The pairs that the back end proposes. */
export interface AutoMatch {
  matchedPairs: readonly AutoMatchedPair[];
  mentoringAutoMatchProcessType: MentoringAutoMatchProcessType;
  /** More people than that are too many for what was asked. */
  usersLimit: number | null;
}

/** Why two people fit. */
export interface MatchedPairDetails {
  mentor: MatchingUser;
  mentee: MatchingUser;
  mentoringMatchingIndications: MatchingIndications | null;
}

export interface MentoringMatch {
  mentorId: number;
  menteeId: number;
}
