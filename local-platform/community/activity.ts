import { members } from './people.ts';
import type { Person } from './person.ts';
import { Random } from './random.ts';
import { dayText } from './time.ts';

export type ActivityKind =
  'signIn' | 'post' | 'comment' | 'like' | 'message' | 'eventAnswer' | 'jobView' | 'profileView';

/** What a member did on one day. */
export interface Activity {
  /** YYYY-MM-DD */
  day: string;
  personId: number;
  counts: Partial<Record<ActivityKind, number>>;
}

const DAYS = 180;
const DAY = 86_400_000;

/** How often each thing happens on a day on which somebody signs in, and how many times at most. */
const habits: readonly [ActivityKind, number, number][] = [
  ['post', 0.03, 1],
  ['comment', 0.1, 3],
  ['like', 0.35, 6],
  ['message', 0.15, 5],
  ['eventAnswer', 0.04, 1],
  ['jobView', 0.12, 4],
  ['profileView', 0.3, 5],
];

/** Half a year of the community, oldest day first: nobody does anything without signing in, or before joining. */
const activities: Activity[] = inventActivities();

function inventActivities(): Activity[] {
  const everybody = members().map((person) => {
    const random = new Random(`activity ${person.id}`);
    return { person, random, zeal: 0.02 + 0.5 * random.next() ** 3 };
  });
  return Array.from({ length: DAYS }, (_, index) => new Date(Date.now() - (DAYS - index) * DAY)).flatMap((date) => {
    const day = dayText(date);
    const isWeekend = date.getUTCDay() % 6 === 0;
    return everybody
      .filter(({ person, random, zeal }) => random.chance(isWeekend ? zeal / 2 : zeal) && dayText(person.joined) <= day)
      .map(({ person, random }) => ({ day, personId: person.id, counts: dayOf(random) }));
  });
}

function dayOf(random: Random): Activity['counts'] {
  const done = habits.filter(([, probability]) => random.chance(probability));
  return { signIn: 1, ...Object.fromEntries(done.map(([kind, , most]) => [kind, random.between(1, most)])) };
}

/** Adds what a member does now to what is counted of today. */
export function noteActivity({ id }: Person, kind: ActivityKind): void {
  const day = dayText(new Date());
  // Today's entries are the last ones: the search ends at yesterday's.
  const latest = activities.findLast((entry) => entry.day !== day || entry.personId === id);
  if (latest?.day === day) {
    latest.counts[kind] = (latest.counts[kind] ?? 0) + 1;
  } else {
    activities.push({ day, personId: id, counts: { [kind]: 1 } });
  }
}

/** Days as YYYY-MM-DD, both included; an open end when one is missing. */
export function activitiesBetween(from?: string | null, to?: string | null): Activity[] {
  return activities.filter(({ day }) => (!from || day >= from) && (!to || day <= to));
}

/** How often something happened. */
export const countActivity = (list: readonly Activity[], kind: ActivityKind): number =>
  list.reduce((sum, { counts }) => sum + (counts[kind] ?? 0), 0);

/** The last day on which a member signed in, if it was within the time that is kept. */
export const lastSignIn = ({ id }: Person): string | null =>
  activities.findLast(({ personId, counts }) => personId === id && counts.signIn)?.day ?? null;
