/*
 * Works out the figures on how members use the business directory, from the stored businesses and
 * the recorded usage events. `usageBetween` picks events by period and name, `about` narrows them
 * to one business, and `peopleIn` turns clicks into distinct members. Results go out as totals
 * with growth, as series over time or as one record per business. Nothing is stored, so figures
 * are counted afresh at each call.
 */
import type {
  BusinessDirectoryOverview,
  BusinessPostMetric,
  ConversionFunnelStep,
  InteractionSeries,
} from '../../../../src/analytics/business-directory/directory-figures.ts';
import type { ChartSeries, NamedValue } from '../../../../src/analytics/model/figures.ts';
import { BusinessStatus } from '../../../../src/business/model/business-status.ts';
import { fullName, personById } from '../../../community/people.ts';
import { ago, dayText } from '../../../community/time.ts';
import { type UsageEvent, usageBetween } from '../../../community/usage-events.ts';
import { text } from '../../../server/texts/all-texts.ts';
import { businesses, statusOf, type StoredBusiness } from '../../businesses/hub/businesses.ts';
import { userTypes } from '../../platform-settings/user-types.ts';
import { overTime, type Period, shareOf } from '../over-time.ts';
import { postDayOf } from './first-visits.ts';

const VISIT = 'business_directory_view';
const VIEW = 'business_directory_offer_view';
const CLAIM = 'business_directory_get_discount_click';
const MESSAGE = 'business_directory_direct_message_click';
/**
 * Any of these four counts as getting in touch, and a member who uses several still counts once in
 * the funnel.
 */
const contacts = [CLAIM, MESSAGE, 'business_directory_email_link_click', 'business_directory_phone_link_click'];

/**
 * A function, so that the period ends on the day of the call and not on the day the program
 * started.
 */
const allTime = (): Period => ({ from: '', to: dayText(new Date()) });
const active = (): StoredBusiness[] => businesses.filter((one) => statusOf(one) === BusinessStatus.Approved);
const peopleIn = (events: readonly UsageEvent[]): number => new Set(events.map(({ personId }) => personId)).size;
/**
 * Events about a business carry its id as their `target`.
 */
const about = (events: readonly UsageEvent[], { id }: StoredBusiness): UsageEvent[] =>
  events.filter(({ target }) => target === id);

/** By how much a number has grown since so many days ago, in percent. */
const growth = (countUntil: (day: string) => number, days: number): number => {
  const before = countUntil(dayText(ago(days)));
  // The gain is measured against the earlier number: from 40 to 50, `shareOf` gets 10 and 40.
  return shareOf(countUntil(dayText(new Date())) - before, before);
};

export function directoryOverview(): BusinessDirectoryOverview {
  // Counts the businesses approved now by the day they were posted. One that has lost its approval
  // is missing from the earlier count too, so this growth never comes from removals. Days are
  // compared as text, which needs a form that sorts by date.
  const posts = (to: string): number => active().filter((business) => postDayOf(business) <= to).length;
  const visitors = (to: string): number => peopleIn(usageBetween({ from: '', to }, VISIT));
  return {
    numberOfBusinessPosts: active().length,
    growthBusinessPostsLastSevenDays: growth(posts, 7),
    growthBusinessPostsLastFourteenDays: growth(posts, 14),
    growthBusinessPostsLastThirtyDays: growth(posts, 30),
    uniqueViewsAllTime: visitors(dayText(new Date())),
    growthUniqueViewsLastSevenDays: growth(visitors, 7),
    growthUniqueViewsLastFourteenDays: growth(visitors, 14),
    growthUniqueViewsLastThirtyDays: growth(visitors, 30),
  };
}

export const postedBusinesses = (period: Period): ChartSeries[] => [
  {
    name: 'Businesses',
    series: overTime(
      period,
      active().map((business) => ({ day: postDayOf(business), value: 1 })),
    ),
  },
];

/** A member counts once a month. */
export function uniqueVisits(period: Period): ChartSeries[] {
  // The key joins the member and the first seven characters of the day, its year and month. A
  // later entry with the same key replaces the earlier one, so a member with three visits in a
  // month is counted once, on the day of the last one listed.
  const visits = new Map(
    usageBetween(period, VISIT).map((visit) => [`${visit.personId} ${visit.day.slice(0, 7)}`, visit]),
  );
  const entries = [...visits.values()].map(({ day }) => ({ day, value: 1 }));
  return [{ name: 'Visitors', series: overTime(period, entries) }];
}

/**
 * Categories without an approved business do not appear, since the groups are made from the
 * businesses themselves.
 */
export const businessesByCategory = (): NamedValue[] =>
  Object.entries(Object.groupBy(active(), ({ category }) => category))
    .map(([name, list]) => ({ name, value: list?.length ?? 0 }))
    .sort((a, b) => b.value - a.value);

export function conversionFunnel(): ConversionFunnelStep[] {
  const visitors = peopleIn(usageBetween(allTime(), VISIT));
  // Steps are counted independently of each other, by distinct members. The percentages all refer
  // to the first step: with 50 visitors and 20 who opened an offer, `shareOf` gets 20 and 50.
  const steps: [string, number][] = [
    ['Visited the main page', visitors],
    ['Clicked on an offer', peopleIn(usageBetween(allTime(), VIEW))],
    ['Contacted a business', peopleIn(usageBetween(allTime(), ...contacts))],
  ];
  return steps.map(([funnelGroup, numberOfUsers]) => ({
    funnelGroup,
    numberOfUsers,
    percentFromTheTotal: shareOf(numberOfUsers, visitors),
  }));
}

/** The businesses that most members looked at first. */
export function postMetrics(): BusinessPostMetric[] {
  // The events are read once here and then filtered per business, which avoids going through all
  // usage again for each one. The order of names must match the order of the variables.
  const [views, claims, messages] = [VIEW, CLAIM, MESSAGE].map((name) => usageBetween(allTime(), name));
  const visitors = peopleIn(usageBetween(allTime(), VISIT));
  return active()
    .map((business) => {
      const owner = personById(business.authorId);
      // Views count members, while claims and messages below count clicks: someone who opens an
      // offer three times and claims it twice adds 1 view and 2 claims.
      const uniqueViewsOffer = peopleIn(about(views!, business));
      return {
        businessID: business.id,
        businessName: business.name,
        category: business.category,
        createdBy: fullName(owner),
        userTypeDesc: userTypes
          .filter(({ id }) => owner.userTypeIds.includes(id))
          .map(({ translationKey }) => text(translationKey!))
          .join(', '),
        uniqueViewsOffer,
        offerClaims: about(claims!, business).length,
        privateMessageToUser: about(messages!, business).length,
        conversionRate: shareOf(uniqueViewsOffer, visitors),
      };
    })
    .sort((a, b) => b.uniqueViewsOffer - a.uniqueViewsOffer);
}

export const postInteractions = (period: Period): InteractionSeries[] =>
  Object.entries({ Views: VIEW, 'Offer claims': CLAIM, 'Private messages': MESSAGE }).map(([name, event]) => {
    const events = usageBetween(period, event);
    // The points of all approved businesses lie in one flat list, and `groupId` tells them apart.
    // Events about other businesses are left out.
    const series = active().flatMap((business) =>
      overTime(
        period,
        about(events, business).map(({ day }) => ({ day, value: 1 })),
      ).map((point) => ({ ...point, groupId: String(business.id) })),
    );
    return { name, series };
  });
