/*
 * Holds the mailing lists in memory and works out who is on them. The short drafts are widened
 * once, at load, into complete lists; from then on the array is shared, and other modules change
 * it in place. listsOf picks the lists of one owner. peopleOn starts from the kinds of people that
 * the flags name, lets findMembers apply the filter and then checks the dates, so the same list
 * can give other people on another day.
 */
import {
  DistributionListRecipientsType as Recipients,
  DistributionListType,
  type UserDateRanges,
  type UserFilterDto,
} from '../../../src/mail/model/distribution-list.ts';
import { findMembers } from '../../community/find-members.ts';
import { groupById, isMemberOf } from '../../community/groups.ts';
import { members } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { ago, dayText } from '../../community/time.ts';
import { prepopulated } from '../prepopulated/prepopulated.ts';

export interface MailingList {
  id: number;
  /** 0 for lists of the platform. */
  groupId: number;
  name: string;
  /** Flags. */
  recipientsType: number;
  recipientsFilters: UserFilterDto;
  distributionListType: DistributionListType;
  updateDate: string;
}

/**
 * Id of the group that owns the last of the drafts; the other drafts fall back to owner 0.
 */
const ROWING = 5;

const drafts: [name: string, filter: Partial<UserFilterDto>, recipientsType?: number, groupId?: number][] = [
  ['Everybody', {}, Recipients.users | Recipients.prepopulated],
  ['Alumni', { userTypeIds: [1] }],
  ['Students', { userTypeIds: [2] }],
  ['Staff', { userTypeIds: [3] }],
  ['Mentors', { userTypeIds: [4] }],
  ['Parents and friends of the college', { userTypeIds: [5, 6] }],
  [
    'London',
    { locations: [{ formattedAddress: 'London, United Kingdom', city: 'London', country: 'United Kingdom' }] },
  ],
  ['Not registered yet', {}, Recipients.prepopulated],
  ['New since last summer', { dateRanges: { ...anyTime(), dateFrom: ago(300, 0).toISOString() } }],
  ['Mentors and staff who have not been here since spring', { userTypeIds: [3, 4] }],
  ['Lantern Supper helpers', { userTypeIds: [3, 6] }],
  ['Founders’ Regatta, people who asked for the programme', { userTypeIds: [1, 5] }],
  ['Rowers among the students', { userTypeIds: [2] }, Recipients.users, ROWING],
];

/**
 * Has to stay a function declaration: the drafts above call it while the module loads, before a
 * const at this place would have its value. It makes a new object each time, so lists do not share
 * their ranges.
 */
function anyTime(): UserDateRanges {
  return {
    dateFrom: null,
    dateTo: null,
    updatedFrom: null,
    updatedTo: null,
    lastLoggedInFrom: null,
    lastLoggedInTo: null,
  };
}

/**
 * Ids follow the order of the drafts, so inserting one in the middle renumbers those after it.
 * “Alumni” has index 1 and gets id 2 and the update date ago(12, 14). The draft's filter is spread
 * last, so that it replaces the empty defaults.
 */
export const mailingLists: MailingList[] = drafts.map(
  ([name, filter, recipientsType = Recipients.users, groupId = 0], index) => ({
    id: index + 1,
    groupId,
    name,
    recipientsType,
    recipientsFilters: {
      userTypeIds: [],
      additionalSettingIds: [],
      categoryFieldItems: [],
      companyIds: [],
      locations: [],
      userIds: [],
      dateRanges: anyTime(),
      ...filter,
    },
    distributionListType: DistributionListType.dynamic,
    updateDate: ago(3 + index * 9, 14).toISOString(),
  }),
);

export const listsOf = (ownerId: number): MailingList[] => mailingLists.filter(({ groupId }) => groupId === ownerId);

/** The approved members of a group, or of the platform for 0. */
export function membersFor(groupId: number): Person[] {
  // 0 is falsy and therefore means everybody, without a look at any group.
  return groupId ? members().filter((person) => isMemberOf(groupById(groupId), person)) : members();
}

/** Whoever fits at this moment. */
export function peopleOn({ groupId, recipientsType, recipientsFilters }: MailingList): Person[] {
  // The flags are tested bit by bit, so a list can ask for both kinds: “Everybody” joins members
  // and prepopulated people. With the users flag alone the second part stays empty.
  const among = [
    ...(recipientsType & Recipients.users ? membersFor(groupId) : []),
    // Nobody can be in a group before they have registered, and the college has lost contact with some.
    ...(recipientsType & Recipients.prepopulated && !groupId ? prepopulated.filter(({ email }) => email) : []),
  ];
  // Ranges may be missing from a saved filter; open ones then let everybody through.
  const dates = recipientsFilters.dateRanges ?? anyTime();
  // Days are compared as text, cut to the first ten characters, so the time in a limit does not
  // count. A limit left at null does not restrict. A person has to pass all three ranges.
  return findMembers(recipientsFilters, undefined, among).filter(
    ({ joined, updated }) =>
      isWithin(joined, dates.dateFrom, dates.dateTo) &&
      isWithin(updated, dates.updatedFrom, dates.updatedTo) &&
      // Nobody writes down when members come: they have at least changed their profile then.
      isWithin(updated, dates.lastLoggedInFrom, dates.lastLoggedInTo),
  );
}

/** Whole days, both included. */
const isWithin = (date: Date, from: string | null, to: string | null): boolean =>
  (!from || dayText(date) >= from.slice(0, 10)) && (!to || dayText(date) <= to.slice(0, 10));
