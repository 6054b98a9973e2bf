import type { FeedUser } from '../../model/feed-user';

export interface Classmate extends FeedUser {
  isWillingToHelp: boolean;
}

/** Members of the same class. */
export interface ClassmatesWidget {
  users: readonly Classmate[];
  /** When the last of them joined. */
  lastJoinedClassmate: string | null;
}
