/*
 * Turns the members and mentoring pairs handed to it into the numbers, series and tables of the
 * mentoring reports. The pairs are read in two ways. Reports on requests go by the day a pair was
 * created, while the map and the potential go by whether the relationship ran during the period.
 * Messaging and relations take no period and use the default half year. Counts over time go
 * through overTime, and percentages through shareOf. Nothing is stored between calls, so an answer
 * reflects the people and pairs as they are when it is asked for.
 */
import type {
  MentoringFunnelData,
  MentoringOverviewData,
  MentoringPotentialItem,
  MentoringUserStats,
  MessagesSeries,
  RelationDescription,
} from '../../../../src/analytics/mentoring/mentoring-figures.ts';
import type { ChartSeries, CountryUserCount, NamedValue } from '../../../../src/analytics/model/figures.ts';
import { MentorshipItemType } from '../../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../../src/core/translations/translation-key-id.ts';
import { RequestStatus } from '../../../../src/profile/model/request-status.ts';
import { countMembers } from '../../../community/find-members.ts';
import { offersMentoring, type Relationship, seeksMentoring } from '../../../community/mentoring/relationships.ts';
import { fullName, personById } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import { dayText } from '../../../community/time.ts';
import { text } from '../../../server/texts/all-texts.ts';
import { findConversation } from '../../messages/conversations.ts';
import { whoMayChoose } from '../../offers/options.ts';
import { byCountry, isWithin, overTime, type Period, periodOf, shareOf } from '../over-time.ts';

export type MentoringSide = 'mentor' | 'mentee';

/**
 * The test for being willing on each side, looked up by side in potential.
 */
const willingOn = { mentor: offersMentoring, mentee: seeksMentoring };
/**
 * One event as an entry for overTime. With the value 1, the sum of a day or month is the number of
 * events in it.
 */
const once = (date: Date): { day: string; value: number } => ({ day: dayText(date), value: 1 });

/** What the mentors and mentees of the community, or of a program, do. */
export class MentoringFigures {
  constructor(
    private readonly people: readonly Person[],
    private readonly pairs: readonly Relationship[],
  ) {}

  /**
   * The whole is those who may offer mentoring, not all people. With 50 people of whom 20 may
   * offer it and 5 do, the count is 20 and the percentage 25.
   */
  get overview(): MentoringOverviewData {
    const able = whoMayChoose([MentorshipItemType.OfferMentoring], this.people);
    return {
      totalUsersCount: able.length,
      networkUsersWillingToMentorPercentage: shareOf(able.filter(offersMentoring).length, able.length),
    };
  }

  /** What the two wrote to each other while one mentored the other. */
  messaging(): MessagesSeries[] {
    // A pair without a conversation adds nothing. Calls are left out, and so are messages from
    // before the day the pair was created or after the day it ended; a relationship that still has
    // no end runs up to today. Messages become entries of value 1, marked by whether the mentor
    // sent them.
    const messages = this.pairs.flatMap(({ mentorId, menteeId, created, ended }) =>
      (findConversation(mentorId, menteeId)?.messages ?? [])
        .filter(
          ({ time, call }) => !call && isWithin({ from: dayText(created), to: dayText(ended ?? new Date()) }, time),
        )
        .map(({ time, fromId }) => ({ day: time.slice(0, 10), value: 1, isMentor: fromId === mentorId })),
    );
    // Mentors come first, then mentees, each with a series over the same default period.
    return [true, false].map((isMentor) => {
      const series = overTime(
        periodOf({}),
        messages.filter((message) => message.isMentor === isMentor),
      );
      // The default period is longer than overTime shows by day, so each point is a month and avg
      // is the number of messages per month, months without any included. 45 messages over 7
      // points give 6.4.
      const total = series.reduce((sum, { value }) => sum + value, 0);
      return { name: isMentor ? 'Mentors' : 'Mentees', series, avg: Math.round((total / series.length) * 10) / 10 };
    });
  }

  /**
   * Both series span the same default half year, so their points line up by name.
   */
  relations(): ChartSeries[] {
    // A pair that has not started or ended has no such date. The empty array makes flatMap drop
    // it, so that once only gets real dates.
    const timesOf = (moment: 'started' | 'ended'): ChartSeries['series'] =>
      overTime(periodOf({}), this.pairs.flatMap((pair) => pair[moment] ?? []).map(once));
    return [
      { name: 'Started', series: timesOf('started') },
      // Those that ended have been counted when they started.
      { name: 'Ended', series: timesOf('ended').map((point) => ({ ...point, extraValue: 0 })) },
    ];
  }

  /**
   * Each step is given as a share of the one before it. With 40 willing mentors, 10 requests
   * created in the period and 4 of them now current, the shares are 25 and 40. Willingness is not
   * tied to the period, and the status is the present one, not the one at the end of the period.
   */
  funnel(period: Period): MentoringFunnelData {
    const numberOfUsersWillingToMentor = this.people.filter(offersMentoring).length;
    const requests = this.requestsIn(period);
    const activeRelationships = countOf(requests, RequestStatus.Current);
    return {
      numberOfUsersWillingToMentor,
      percentProceedReqSent: shareOf(requests.length, numberOfUsersWillingToMentor),
      requestsSent: requests.length,
      percentProceedActiveRelationships: shareOf(activeRelationships, requests.length),
      activeRelationships,
    };
  }

  /** Whoever asked or was asked, those with the most requests first. */
  users(side: MentoringSide, period: Period): MentoringUserStats[] {
    // The side picks the field to group by, mentorId or menteeId, so one person with three
    // requests becomes one group of three. People without a request in the period have no row.
    const requests = Map.groupBy(this.requestsIn(period), (pair) => pair[`${side}Id`]);
    return [...requests]
      .map(([id, own]) => {
        const { photoUrl, jobTitle, company } = personById(id);
        // Both helpers look only at this person's own requests, so the shares are parts of
        // totalRequests: 2 declined out of 8 give 25.
        const count = (status: RequestStatus): number => countOf(own, status);
        const share = (status: RequestStatus): number => shareOf(count(status), own.length);
        return {
          photoUrl,
          userName: fullName(personById(id)),
          position: [jobTitle, company].filter(Boolean).join(', '),
          totalRequests: own.length,
          approvedRequests: count(RequestStatus.Current),
          approvedRequestsPercentage: share(RequestStatus.Current),
          deniedRequests: count(RequestStatus.Declined),
          deniedRequestsPercentage: share(RequestStatus.Declined),
          canceledRequests: count(RequestStatus.Canceled),
          canceledRequestsPercentage: share(RequestStatus.Canceled),
          completedMentorship: count(RequestStatus.Past),
          completedMentorshipPercentage: share(RequestStatus.Past),
          pendingRequests: count(RequestStatus.Pending),
          pendingRequestsPercentage: share(RequestStatus.Pending),
        };
      })
      .sort((a, b) => b.totalRequests - a.totalRequests || a.userName.localeCompare(b.userName));
  }

  /** The client knows them by their order. */
  relationsStatus(period: Period): NamedValue[] {
    // The order is part of the answer: moving an entry would put its number under another label on
    // the client. A status without requests still gets its entry, with the value 0.
    const names: [RequestStatus, string][] = [
      [RequestStatus.Current, 'Active'],
      [RequestStatus.Pending, 'Pending'],
      [RequestStatus.Past, 'Completed'],
      [RequestStatus.Declined, 'Denied'],
      [RequestStatus.Canceled, 'Cancelled'],
    ];
    return names.map(([status, name]) => ({ name, value: countOf(this.requestsIn(period), status) }));
  }

  /**
   * The newest requests come first. Sorting in place is harmless to the pairs, because requestsIn
   * returns a new array.
   */
  relationsDescription(period: Period): RelationDescription[] {
    return this.requestsIn(period)
      .sort((a, b) => b.created.getTime() - a.created.getTime())
      .map(({ mentorId, menteeId, created, topic, status }) => ({
        mentorName: fullName(personById(mentorId)),
        menteeName: fullName(personById(menteeId)),
        date: dayText(created),
        mentoringOption: text(TranslationKeyId[topic]),
        // The report has names of its own for the same numbers.
        status: Number(status),
      }));
  }

  /**
   * Compares, for each industry or country, how many are willing with how many of those had a
   * running relationship in the period. 8 willing in one country with 2 of them active give 25
   * percent.
   */
  potential(side: MentoringSide, by: 'industry' | 'country', period: Period): MentoringPotentialItem[] {
    // People without an industry or country give no kind, so they are missing from both counts.
    const kindOf = (person: Person): string[] => (person[by] ? [person[by]] : []);
    const willing = this.people.filter(willingOn[side]);
    const active = this.activeOn(side, period);
    // Only willing people count as utilized, which keeps that number from passing
    // numberOfPotential. The people are compared as objects, so personById has to return the same
    // ones that the people list holds.
    const utilized = countMembers(
      willing.filter((person) => active.includes(person)),
      kindOf,
    );
    // The willing decide which rows there are. A kind in which nobody was active has no entry in
    // utilized and is shown with 0.
    return [...countMembers(willing, kindOf)].map(([description, numberOfPotential]) => {
      const numberOfUtilized = utilized.get(description) ?? 0;
      return {
        description,
        numberOfPotential,
        numberOfUtilized,
        percentUtilized: shareOf(numberOfUtilized, numberOfPotential),
      };
    });
  }

  /**
   * Counts people with a running relationship, not relationships: a mentor with three mentees adds
   * one to the country.
   */
  map(side: MentoringSide, period: Period): CountryUserCount[] {
    return byCountry(this.activeOn(side, period));
  }

  /**
   * Goes by the creation day, so a request made before the period is left out even if its
   * relationship ran during it.
   */
  private requestsIn(period: Period): Relationship[] {
    return this.pairs.filter(({ created }) => isWithin(period, created));
  }

  /** Whose relationship ran for at least a day of the period. */
  private activeOn(side: MentoringSide, { from, to }: Period): Person[] {
    // Two spans overlap if each begins no later than the other ends. For a period from 1 to 31
    // March, a relationship from 10 February to 1 March counts, as both limits are included. One
    // without an end counts as still running.
    const running = this.pairs.filter(
      ({ started, ended }) => started && dayText(started) <= to && (!ended || dayText(ended) >= from),
    );
    // The set removes repeated ids before they are looked up, so each person is returned once
    // however many relationships they have.
    return [...new Set(running.map((pair) => pair[`${side}Id`]))].map(personById);
  }
}

/**
 * Used by the methods above only when they are called, by which time the module has loaded and
 * this constant is set.
 */
const countOf = (pairs: readonly Relationship[], status: RequestStatus): number =>
  pairs.filter((pair) => pair.status === status).length;
