import type { UserBadge } from '../../shared/badges/user-badge';

/** A member as tags, likes and member widgets show them. */
export interface FeedBasicUser {
  id: number;
  firstName: string;
  maidenName?: string;
  pronouns?: string;
  lastName: string;
  photoUrl: string;
  /** A ready full name; it counts before the single names. */
  userFullName?: string | null;
  badges?: UserBadge[];
}

/** The author of a post, comment or photo. */
export interface FeedUser extends FeedBasicUser {
  jobTitle?: string | null;
  companyName?: string | null;
}
