import type { BadgeCriterion } from '../../shared/badges/user-badge';

/** A badge as administrators define it. */
export interface Badge {
  /** A GUID. */
  id: string;
  /** Titles by shared language id. */
  translations: Record<number, string>;
  /** A colour, or one of the metals. */
  color: string | null;
  iconName: string | null;
  /** Whose members can earn it; nothing for a badge that is given by hand. */
  userTypeIds: number[] | null;
  badgeCriteria: BadgeCriterion[] | null;
  /** Members wear and earn it. */
  isActivated: boolean;
  usersCount: number;
}

/** Completes what the back end sends: a badge may have no titles and no count there. */
export const toBadge = (badge: Badge): Badge => ({
  ...badge,
  translations: badge.translations ?? {},
  usersCount: badge.usersCount ?? 0,
});

/** Members earn it by what they do; others are given by hand. */
export const isAutomatic = ({ userTypeIds, badgeCriteria }: Badge): boolean =>
  Boolean(userTypeIds?.length && badgeCriteria?.length);
