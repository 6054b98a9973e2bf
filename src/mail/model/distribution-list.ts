import type { LocationRecord } from '../../shared/location/location-record';
import type { EmailMessageType } from './email-message-type';

/** Which kinds of people a mailing list reaches: flags of one number. */
export enum DistributionListRecipientsType {
  users = 1,
  /** People of the records who have not registered yet. */
  prepopulated = 2,
  email = 4,
}

export enum DistributionListType {
  static = 0,
  dynamic = 1,
}

/** Where a mailing list was made, for the platform's analytics. */
export enum DistributionListDialogSource {
  MailingLists = 0,
  MessageUsers = 1,
  DigestSchedule = 2,
}

/** Moments as "2024-03-01T00:00:00Z"; null leaves an end open. */
export interface UserDateRanges {
  /** Registration. */
  dateFrom: string | null;
  dateTo: string | null;
  updatedFrom: string | null;
  updatedTo: string | null;
  lastLoggedInFrom: string | null;
  lastLoggedInTo: string | null;
}

/** Whom a mailing list means. What is empty lets everybody through. */
export interface UserFilterDto {
  userTypeIds: readonly number[];
  /** What members offer and seek. */
  additionalSettingIds: readonly number[];
  /** Options of profile attributes. */
  categoryFieldItems: readonly { id: number; categoryFieldId: number }[];
  companyIds: readonly number[];
  /** Towns, states and countries. */
  locations: readonly LocationRecord[];
  userIds: readonly number[];
  dateRanges: UserDateRanges | null;
}

/** A message that went to a mailing list. */
export interface MailingHistoryItem {
  id: number;
  subject: string;
  type: EmailMessageType;
  sentDate: string;
}

/** A question, not a copy: whoever fits when a message is sent receives it. */
export interface DistributionList {
  /** 0 for one that is not stored yet. */
  id: number;
  name: string;
  recipientsType: number;
  /** Left out where lists are listed. */
  recipientsFilters?: Partial<UserFilterDto> | null;
  distributionListType: DistributionListType;
  updateDate: string;
  mailingHistory: readonly MailingHistoryItem[];
}

/** What a choice of mailing lists needs to know of them. */
export type DistributionListName = Pick<DistributionList, 'id' | 'name'>;
