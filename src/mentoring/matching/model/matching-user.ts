import type { MentoringUserBase } from '../../model/mentoring-user';
import type { ProgramsPage } from '../../programs/mentoring-programs.service';

/** What two people can have in common. */
export type MatchingIndicationType = 'majorField' | 'industry' | 'jobFunction' | 'mentoring' | 'location';

/** A member with what matters for mentoring. */
export interface MatchingUser extends MentoringUserBase {
  /** Mentoring relationships that run, in the program and on the whole platform. */
  programRelationshipsCount?: number | null;
  totalRelationshipsCount?: number | null;
  /** Numbers of texts: with what the member offers or seeks help. */
  mentoringTranslationKeys?: readonly number[] | null;
  mentoringMatchingUserCategories?: {
    /** A list of texts for each course of study. */
    majorCategories?: readonly (readonly string[])[] | null;
    jobFunction?: string | null;
    industries?: readonly string[] | null;
  } | null;
  formattedAddress?: string | null;
}

/** Somebody who fits whoever a partner is looked for. */
export interface MatchedUser extends MatchingUser {
  /** Up to 100. */
  percent?: number | null;
  /** The reasons. */
  mentoringMatchingIndications?: MatchingIndications | null;
}

export type MatchingIndications = Readonly<Partial<Record<MatchingIndicationType, boolean>>>;

export interface MatchingSuggestions {
  matchingUser: MatchingUser;
  matchedUsers: ProgramsPage<MatchedUser>;
}
