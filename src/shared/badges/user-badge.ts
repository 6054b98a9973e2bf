import type { BadgeCriteriaType } from './badge-criteria-type';

/** One condition of a badge that members earn by what they do. */
export interface BadgeCriterion {
  type: BadgeCriteriaType;
  value?: number | string | null;
}

/** A member's badge, as profiles, member lists and the feed carry it. */
export interface UserBadge {
  id: number;
  name: string;
  color: string;
  iconName: string;
  label?: string;
  isEarned?: boolean;
  isVisible?: boolean;
  criteria?: BadgeCriterion[] | null;
}
