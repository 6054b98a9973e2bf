import { BadgeCriteriaType } from '../../../src/shared/badges/badge-criteria-type.ts';
import type { BadgeCriterion, UserBadge } from '../../../src/shared/badges/user-badge.ts';
import type { Person } from '../../community/person.ts';

interface PlatformBadge {
  id: number;
  name: string;
  color: string;
  iconName: string;
  criteria: BadgeCriterion[];
  /** Ids of the members who have it. */
  holders: Set<number>;
}

const every = (step: number, ...others: number[]): Set<number> =>
  new Set([...Array.from({ length: 400 / step }, (_, index) => (index + 1) * step), ...others]);

/** The badges that the community gives: by hand, or for what people do. */
export const platformBadges: PlatformBadge[] = [
  { id: 1, name: 'Founding member', color: 'url(#g)', iconName: 'stars', criteria: [], holders: every(9, 1, 2, 4) },
  {
    id: 2,
    name: 'Storyteller',
    color: '#0089ED',
    iconName: 'chat_bubble',
    criteria: [
      { type: BadgeCriteriaType.FeedPost, value: 10 },
      { type: BadgeCriteriaType.Comment, value: 25 },
    ],
    holders: every(7, 1, 4, 12),
  },
  {
    id: 3,
    name: 'Mentor',
    color: '#1A892A',
    iconName: 'school',
    criteria: [{ type: BadgeCriteriaType.ActiveMentoringRelationships, value: 1 }],
    holders: every(5, 1, 4),
  },
  {
    id: 4,
    name: 'Photographer of the reunion',
    color: '#A301C9',
    iconName: 'photo_camera',
    criteria: [{ type: BadgeCriteriaType.UploadPhoto, value: 20 }],
    holders: every(23, 1),
  },
  {
    id: 5,
    name: 'Good neighbour',
    color: '#ED6525',
    iconName: 'favorite',
    criteria: [{ type: BadgeCriteriaType.WillingToHelp }],
    holders: every(11, 1, 6),
  },
  {
    id: 6,
    name: 'Bridge builder',
    color: 'url(#s)',
    iconName: 'people',
    criteria: [{ type: BadgeCriteriaType.InviteAPeer, value: 5 }],
    holders: every(31, 7),
  },
];

const hidden = new Set<number>();
/** Members who have not closed the notice of their newest badge yet. */
const celebrating = new Set([7]);

/** The number of a badge in one member's list. */
const memberBadgeId = (personId: number, badgeId: number): number => personId * 100 + badgeId;

/** A member's badges; on the own profile also those still to be earned. */
export function badgesOf({ id }: Pick<Person, 'id'>, withUnearned = false): UserBadge[] {
  return platformBadges
    .filter(({ holders, criteria }) => holders.has(id) || (withUnearned && criteria.length > 0))
    .map(({ holders, id: badgeId, name, color, iconName, criteria }) => ({
      id: memberBadgeId(id, badgeId),
      name,
      color,
      iconName,
      criteria,
      isEarned: holders.has(id),
      isVisible: !hidden.has(memberBadgeId(id, badgeId)),
    }));
}

/** What others see of them. */
export const shownBadgesOf = (person: Pick<Person, 'id'>): UserBadge[] =>
  badgesOf(person).filter(({ isVisible }) => isVisible);

export const newBadgesOf = (person: Pick<Person, 'id'>) =>
  celebrating.has(person.id)
    ? badgesOf(person)
        .slice(-1)
        .map((badge) => ({ ...badge }))
    : [];

export const endCelebration = (personId: number): boolean => celebrating.delete(personId);

export function showBadge(id: number, isVisible: boolean): void {
  if (isVisible) {
    hidden.delete(id);
  } else {
    hidden.add(id);
  }
}
