/*
 * Works out growth and activity figures for a given set of people, be it the whole community or
 * one group. Activity figures go through the private activities method, which fetches the period's
 * activities and keeps those of the set; the public methods then count them by kind or spread them
 * over time. The ids are gathered at construction, so another set of people needs another
 * instance.
 */
import type { ChartSeries, NamedValue } from '../../../../src/analytics/model/figures.ts';
import { MentorshipItemType } from '../../../../src/core/offers/mentorship-item-type.ts';
import { type Activity, activitiesBetween, type ActivityKind, countActivity } from '../../../community/activity.ts';
import { fullName } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import { dayText } from '../../../community/time.ts';
import { chosenOf } from '../../offers/options.ts';
import { isWithin, overTime, type Period, topOf } from '../over-time.ts';

const interactions: [ActivityKind, string][] = [
  ['post', 'Posts'],
  ['comment', 'Comments'],
  ['like', 'Likes'],
];
const views: ActivityKind[] = ['jobView', 'profileView', 'signIn'];

/** What some of the community, or all of it, are and do. */
export class CommunityFigures {
  /**
   * Activities carry only a personId, so this set decides which of them belong to these people.
   */
  private readonly ids: ReadonlySet<number>;

  constructor(
    readonly people: readonly Person[],
    /** In a group, when they joined it. */
    private readonly joinedOn = ({ joined }: Person): Date => joined,
  ) {
    this.ids = new Set(people.map(({ id }) => id));
  }

  get willingToGivePercentage(): number {
    // Offering help, mentoring or both counts a person once.
    const willing = this.people.filter(
      (person) => chosenOf(person, MentorshipItemType.OfferHelp, MentorshipItemType.OfferMentoring).length > 0,
    );
    // Rounds to one decimal: 1 of 3 gives 333.3, rounded to 333, divided to 33.3. Dividing by at
    // least 1 makes the result 0 rather than NaN when there are no people.
    return Math.round((willing.length / Math.max(this.people.length, 1)) * 1000) / 10;
  }

  newUsers(period: Period): ChartSeries[] {
    // joinedOn decides the day, so for a group this is the day of joining the group.
    const entries = this.people.map((person) => ({ day: dayText(this.joinedOn(person)), value: 1 }));
    return [{ name: 'New members', series: overTime(period, entries) }];
  }

  userInteractions(period: Period): ChartSeries[] {
    const done = this.activities(period);
    return interactions.map(([kind, name]) => ({
      name,
      series: overTime(
        period,
        done.map(({ day, counts }) => ({ day, value: counts[kind] ?? 0 })),
      ),
    }));
  }

  /** Who joined in the period, and who was here before and came back. */
  userTypes(period: Period): NamedValue[] {
    // New people count even if they did nothing in the period.
    const newOnes = this.people.filter((person) => isWithin(period, this.joinedOn(person)));
    const active = new Set(this.activities(period).map(({ personId }) => personId));
    // Takes new people out of the active ones, so that nobody is counted on both sides. With 3 who
    // joined and 10 active, 2 of them new, the result is 3 new and 8 returning.
    newOnes.forEach(({ id }) => active.delete(id));
    return [
      { name: 'New members', value: newOnes.length },
      { name: 'Returning members', value: active.size },
    ];
  }

  engagementTypes(period: Period): NamedValue[] {
    const done = this.activities(period);
    const names: [ActivityKind, string][] = [
      ['signIn', 'Sign-ins'],
      ['post', 'Posts'],
      ['comment', 'Comments'],
      ['like', 'Likes'],
      ['message', 'Private messages'],
      ['eventAnswer', 'Answers to events'],
    ];
    return names.map(([kind, name]) => ({ name, value: countActivity(done, kind) }));
  }

  pageViews(period: Period): NamedValue[] {
    const done = this.activities(period);
    const names = { jobView: 'Jobs', profileView: 'Profiles', signIn: 'Feed' };
    // The number shown as Feed is the number of sign-ins.
    return views.map((kind) => ({ name: names[kind as keyof typeof names], value: countActivity(done, kind) }));
  }

  activeUsers(period: Period): (NamedValue & { imageUrl: string })[] {
    const counts = new Map<number, number>();
    for (const activity of this.activities(period)) {
      // Only posts, comments and likes add to the sum; a day with nothing but sign-ins or messages
      // adds 0.
      const sum = interactions.reduce((total, [kind]) => total + (activity.counts[kind] ?? 0), 0);
      counts.set(activity.personId, (counts.get(activity.personId) ?? 0) + sum);
    }
    // Sorting comes before cutting, or the ten would be the first found instead of the most
    // active. Members with 0 are left out, so there may be fewer than ten.
    return this.people
      .map((person) => ({ name: fullName(person), value: counts.get(person.id) ?? 0, imageUrl: person.photoUrl }))
      .filter(({ value }) => value > 0)
      .sort((a, b) => b.value - a.value)
      .slice(0, 10);
  }

  topFields(): ChartSeries[] {
    // Each person gives a list of values: several job functions all go in, and a missing industry
    // gives none.
    return [
      { name: 'Industry', series: topOf(this.people, ({ industry }) => (industry ? [industry] : []), 5) },
      { name: 'Job function', series: topOf(this.people, ({ jobFunctions }) => jobFunctions, 5) },
      { name: 'Interests', series: topOf(this.people, ({ interests }) => interests, 5) },
    ];
  }

  private activities({ from, to }: Period): Activity[] {
    return activitiesBetween(from, to).filter(({ personId }) => this.ids.has(personId));
  }
}
