/*
 * Keeps the platform's badges in memory, with who holds them, who lost them, who hides them and
 * who has yet to see a new one. The seeds pass through addBadge while the module loads, as an
 * administrator's new badges do later. giveBadge and takeBadge move members between holders and
 * lost. badgesOf, shownBadgesOf and newBadgesOf read that state afresh for one member and turn it
 * into answers through userBadge. Badges are shared objects that change in place, so one that
 * waits to be celebrated shows its latest title and state.
 */
import { randomUUID } from 'node:crypto';
import type { Badge } from '../../../src/admin/badges/badge.ts';
import { ZnUserNotificationSettingType } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { BadgeCriteriaType } from '../../../src/shared/badges/badge-criteria-type.ts';
import type { UserBadge } from '../../../src/shared/badges/user-badge.ts';
import { fullName, knownPeople, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { ago, dayText } from '../../community/time.ts';
import { type Bare, Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import { notify } from '../notifications/notifications.ts';
import { ENGLISH, FRENCH, HEBREW, languages } from '../platform-settings/languages.ts';
import { userTypes } from '../platform-settings/user-types.ts';

/**
 * usersCount is left out because badgeRecord counts the holders for each answer; a stored count
 * could drift from the map.
 */
export interface PlatformBadge extends Omit<Badge, 'usersCount'> {
  /** The badges that members hold are numbered by it. */
  number: number;
  /** Since when somebody has it, by id. */
  holders: Map<number, Date>;
  /** From whom it was taken: what they have done does not earn it again. */
  lost: Set<number>;
}

/** What an administrator decides about a badge. */
export type BadgeDetails = Omit<Badge, 'id' | 'usersCount'>;

/**
 * Stays in the order of creation: addBadge reads the last entry to number the next one. Other
 * modules import this very array, so it has to be changed in place.
 */
export const badges: PlatformBadge[] = [];

/**
 * Holders passed here get the badge silently, with no notification and no celebration, unlike
 * those of giveBadge.
 */
export function addBadge(details: BadgeDetails, holderIds: readonly number[] = []): PlatformBadge {
  // The number is one above that of the last badge, or 1 in an empty list. The dates are made up
  // from the ids: member 95 gets ago(5), as 95 % 90 is 5. A repeated id ends up as one map entry.
  const badge = {
    ...details,
    id: randomUUID(),
    number: (badges.at(-1)?.number ?? 0) + 1,
    holders: new Map(holderIds.map((id) => [id, ago(id % 90)])),
    lost: new Set<number>(),
  };
  badges.push(badge);
  return badge;
}

/**
 * An undefined id matches no badge and ends in the same 404, so callers can pass a route parameter
 * as it comes.
 */
export function badgeById(id: string | undefined): PlatformBadge {
  const badge = badges.find((entry) => entry.id === id);
  if (!badge) {
    throw new Failure(404, 'This badge does not exist any more.');
  }
  return badge;
}

/**
 * The fields are picked by name so that number, holders and lost stay out of the answer.
 */
export function badgeRecord(badge: PlatformBadge): Badge {
  const { id, translations, color, iconName, userTypeIds, badgeCriteria, isActivated, holders } = badge;
  return { id, translations, color, iconName, userTypeIds, badgeCriteria, isActivated, usersCount: holders.size };
}

/**
 * A step of 9 with 1, 2 and 4 gives 9, 18 and so on up to 396, then 1, 2 and 4. Array.from cuts
 * the length 400 / 9 = 44.4 down to 44, so the multiples stay within 400.
 */
const every = (step: number, ...others: number[]): number[] => [
  ...Array.from({ length: 400 / step }, (_, index) => (index + 1) * step),
  ...others,
];

const seeds: [
  titles: [english: string, hebrew: string, french: string],
  color: string,
  iconName: string,
  criteria: Badge['badgeCriteria'],
  holderIds: number[],
][] = [
  [['Founding member', 'ממייסדי הקהילה', 'Membre fondateur'], 'url(#g)', 'stars', null, every(9, 1, 2, 4)],
  [
    ['Storyteller', 'מספרי הסיפורים', 'Conteur'],
    '#0089ED',
    'chat_bubble',
    [
      { type: BadgeCriteriaType.FeedPost, value: 10 },
      { type: BadgeCriteriaType.Comment, value: 25 },
    ],
    every(7, 1, 4, 12),
  ],
  [
    ['Mentor', 'חונכות', 'Mentor'],
    '#1A892A',
    'school',
    [{ type: BadgeCriteriaType.ActiveMentoringRelationships, value: 8 }],
    every(5, 1, 4),
  ],
  [
    ['Photographer of the reunion', 'צלמי המפגש', 'Photographe des retrouvailles'],
    '#A301C9',
    'photo_camera',
    [{ type: BadgeCriteriaType.UploadPhoto, value: 40 }],
    every(23, 1),
  ],
  [
    ['Good neighbour', 'שכנות טובה', 'Bon voisin'],
    '#ED6525',
    'favorite',
    [{ type: BadgeCriteriaType.WillingToHelp }, { type: BadgeCriteriaType.AttendEvent, value: 12 }],
    every(11, 1, 6),
  ],
  [
    ['Bridge builder', 'בוני הגשרים', 'Bâtisseur de ponts'],
    'url(#s)',
    'people',
    [{ type: BadgeCriteriaType.InviteAPeer, value: 5 }],
    every(31, 7),
  ],
];

// Has to run before celebrated is filled below, which takes the last badge from the list: Bridge
// builder, held by member 7 through the extra id in its seed. Run later, that slice would be
// empty.
for (const [[english, hebrew, french], color, iconName, badgeCriteria, holderIds] of seeds) {
  const translations = { [ENGLISH]: english, [HEBREW]: hebrew, [FRENCH]: french };
  // Stays null for a badge without criteria, such as Founding member; the others get the ids of
  // all user types.
  const userTypeIds = badgeCriteria && userTypes.map(({ id }) => id);
  addBadge({ translations, color, iconName, badgeCriteria, userTypeIds, isActivated: true }, holderIds);
}

/**
 * Holds ids from memberBadgeId, not badge numbers, so hiding concerns one member: 7006 is badge 6
 * of member 7.
 */
const hidden = new Set<number>();
/** The newest badges of members who have not closed the notice about them yet. */
const celebrated = new Map<number, PlatformBadge[]>([[7, badges.slice(-1)]]);

/** The number of a badge in one member's list. */
const memberBadgeId = (personId: number, badge: PlatformBadge): number => personId * 1000 + badge.number;

/** A member's badges; on the own profile also those still to be earned. */
export function badgesOf({ id }: Pick<Person, 'id'>, withUnearned = false, languageId?: number): UserBadge[] {
  // A deactivated badge drops out even for its holders. An unearned one is added only if it has
  // criteria, so a badge with null or an empty list there never shows as still to be earned.
  return badges
    .filter(
      ({ isActivated, holders, badgeCriteria }) =>
        isActivated && (holders.has(id) || (withUnearned && badgeCriteria?.length)),
    )
    .map((badge) => userBadge(badge, id, languageId));
}

function userBadge(badge: PlatformBadge, personId: number, languageId?: number): UserBadge {
  const id = memberBadgeId(personId, badge);
  return {
    id,
    name: titleOf(badge, languageId),
    color: badge.color ?? '',
    iconName: badge.iconName ?? '',
    criteria: badge.badgeCriteria ?? [],
    isEarned: badge.holders.has(personId),
    isVisible: !hidden.has(id),
  };
}

/** In the platform's own language where a badge has no title in the other. */
function titleOf({ translations }: PlatformBadge, languageId = 0): string {
  const own = languages.find(({ isDefault }) => isDefault)!.sharedLanguageId;
  // With || an empty title falls through like a missing one: first the wanted language, then the
  // platform's own, then whichever title comes first.
  return translations[languageId] || translations[own] || Object.values(translations)[0] || '';
}

/** What others see of them. */
export const shownBadgesOf = (person: Pick<Person, 'id'>, languageId?: number): UserBadge[] =>
  badgesOf(person, false, languageId).filter(({ isVisible }) => isVisible);

/**
 * The waiting list is not tidied when a badge is deactivated, taken back or deleted, so all three
 * are checked here on reading.
 */
export const newBadgesOf = ({ id, sharedLanguageId }: Pick<Person, 'id' | 'sharedLanguageId'>) =>
  (celebrated.get(id) ?? [])
    .filter((badge) => badge.isActivated && badge.holders.has(id) && badges.includes(badge))
    .map((badge) => ({ ...userBadge(badge, id, sharedLanguageId) }));

/**
 * Drops the member's whole waiting list at once, and answers false if there was none.
 */
export const endCelebration = (personId: number): boolean => celebrated.delete(personId);

/**
 * Expects an id from memberBadgeId and does not check whose it is; the route does that before it
 * calls.
 */
export function showBadge(id: number, isVisible: boolean): void {
  if (isVisible) {
    hidden.delete(id);
  } else {
    hidden.add(id);
  }
}

/** Answers who did not have it yet. They are told. */
export function giveBadge(badge: PlatformBadge, personIds: readonly number[]): number[] {
  // Present holders are left out first, so giving a badge again neither resets their date nor
  // tells them twice.
  const received = knownPeople(personIds).filter((id) => !badge.holders.has(id));
  for (const id of received) {
    badge.holders.set(id, new Date());
    // Receiving the badge lifts the mark of an earlier loss.
    badge.lost.delete(id);
    // Happens for a deactivated badge too: no notification goes out, but newBadgesOf shows it once
    // the badge is active.
    celebrated.set(id, [...(celebrated.get(id) ?? []), badge]);
    if (badge.isActivated) {
      notify(id, {
        translationKey: 'notification_YouEarnedABadge',
        notificationsSettingType: ZnUserNotificationSettingType.NewBadges,
        textPlaceholders: { '#BadgeName#': titleOf(badge, personById(id).sharedLanguageId) },
        link: `/user/${id}`,
      });
    }
  }
  return received;
}

/** Tells whether anybody of them had it. */
export function takeBadge({ holders, lost }: PlatformBadge, personIds: readonly number[]): boolean {
  // Map.delete answers whether there was an entry, so one pass both removes and collects. For ids
  // 4 and 4 the second call gives false, and 4 is listed once. Members who never held the badge
  // are not marked as having lost it.
  const former = personIds.filter((id) => holders.delete(id));
  former.forEach((id) => lost.add(id));
  return former.length > 0;
}

export const holdersOf = ({ holders }: PlatformBadge): Person[] => knownPeople([...holders.keys()]).map(personById);

/** Who has a badge, the newest first. */
export function holdersFile(badge: PlatformBadge): Bare {
  const rows = holdersOf(badge)
    .map((person) => ({ person, since: badge.holders.get(person.id)! }))
    .sort((one, other) => other.since.getTime() - one.since.getTime());
  return csv('badge.csv', [
    ['Name', 'E-mail', 'Since'],
    ...rows.map(({ person, since }) => [fullName(person), person.email, dayText(since)]),
  ]);
}
