/*
 * Keeps the members' notifications in one array in memory, so a restart brings back the sample
 * entries made at the end. New entries go through keep, either from notify, which also signals the
 * member's browsers, or from the sample loop, which does not. Reading and marking both go through
 * notificationsOf, which hands out the stored objects themselves, so setting a flag on one changes
 * the store.
 */
import { fullName, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { ago } from '../../community/time.ts';
import { push } from '../../server/live/browsers.ts';

/** An entry of the bell's menu, as the client reads it. */
export interface Notification {
  id: number;
  link: string | null;
  isRelativeUrl: boolean;
  isRead: boolean;
  translationKey: string;
  textPlaceholders: Record<string, string> | null;
  photoUrls: string[];
  date: Date;
  notificationsSettingType: number;
  actionType: number | null;
}

interface Kept extends Notification {
  personId: number;
  /** Whether the bell has been opened since it came. */
  isSeen: boolean;
}

/**
 * A sender has to give the text's key and the setting type; keep has a default for the rest.
 */
type News = Pick<Notification, 'translationKey' | 'notificationsSettingType'> &
  Partial<Notification> & { from?: Person };

const kept: Kept[] = [];

/** Tells a member something, at once in every browser of theirs. The sender's name fills "#FullName#". */
export function notify(personId: number, news: News): void {
  // Stored before the push, so that a browser that asks again on the signal finds the entry.
  keep(personId, news);
  push('notifications', null, [personId]);
}

/**
 * The defaults stand before the spread of the news, so whatever the news brings wins over them.
 * The placeholders stand after it, because the sender's name has to be merged with those of the
 * news. Ids follow the array's length, which works as long as nothing is removed from it.
 */
function keep(personId: number, { from, ...news }: News): void {
  kept.push({
    id: kept.length + 1,
    personId,
    link: null,
    isRelativeUrl: true,
    isRead: false,
    isSeen: false,
    photoUrls: from?.photoUrl ? [from.photoUrl] : [],
    date: new Date(),
    actionType: null,
    ...news,
    textPlaceholders: from
      ? { '#FullName#': fullName(from), ...news.textPlaceholders }
      : (news.textPlaceholders ?? null),
  });
}

export function notificationsOf(person: Person): Kept[] {
  // The filter makes a new array, so the sort leaves the order of the store alone.
  return kept.filter(({ personId }) => personId === person.id).sort((a, b) => b.date.getTime() - a.date.getTime());
}

export function markSeen(person: Person): void {
  notificationsOf(person).forEach((entry) => (entry.isSeen = true));
}

export function markRead(person: Person, id: number): boolean {
  // Searches the member's own entries, so the id of somebody else's changes nothing and gives
  // false.
  const entry = notificationsOf(person).find((one) => one.id === id);
  if (entry) {
    entry.isRead = true;
  }
  return Boolean(entry);
}

const usual: [translationKey: string, type: number, link: string][] = [
  ['notification_LikedYourPost', 102, '/feed'],
  ['notification_CommentedOnYourPost', 102, '/feed'],
  ['notification_LikedYourComment', 103, '/feed'],
  ['notification_TaggedYouInAPost', 105, '/feed'],
  ['notification_InvitedYouToAnEvent', 202, '/events'],
  ['notification_InvitedYouToAGroup', 205, '/groups'],
];

// The two who sign in most find a bell with something in it.
for (const personId of [1, 2]) {
  for (let index = 0; index < 34; index++) {
    // Steps of 5 through 6 kinds reach all of them in turn: for member 1, index 0 gives 1, index 1
    // gives 6 % 6 = 0 and index 2 gives 11 % 6 = 5.
    const [translationKey, notificationsSettingType, link] = usual[(index * 5 + personId) % usual.length]!;
    // The senders are numbers 4 to 14, so nobody here is told about their own doings.
    keep(personId, {
      translationKey,
      notificationsSettingType,
      link,
      from: personById(4 + ((index * 3 + personId) % 11)),
      date: ago(Math.floor(index * 1.4), 20 - (index % 9), (index * 17) % 60),
      isRead: index > 6,
    });
  }
  // Of the 34 entries the newest 12 stay unseen, which is the count that the bell starts with.
  notificationsOf(personById(personId))
    .slice(12)
    .forEach((entry) => (entry.isSeen = true));
}
