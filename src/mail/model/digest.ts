import type { LocalMessages } from '../../shared/messages/local-message';
import type { SendToType } from './send-to-type';

/** What the digest can tell below its top story. */
export enum DigestSectionType {
  BusinessDirectoryPosts = 0,
  RecentlyJoinedMembers = 1,
  LatestEvents = 2,
  LatestFeedPosts = 3,
  LatestJobPosts = 4,
  AlbumsAndPhotos = 5,
  ContactDetails = 6,
}

export enum DigestFrequency {
  Never = 0,
  Weekly = 1,
  /** Every two weeks. */
  Bimonthly = 2,
  Monthly = 3,
}

export interface DigestDto {
  /** The top story, by shared language id. */
  translatedMessageWithTitle: LocalMessages | null;
  /** Of the banner. */
  imageUrl: string | null;
  /** By the names of `DigestSectionType`, with a small first letter. */
  sectionsEnabled: Readonly<Record<string, boolean>>;
  /** The top story is made in the outside designer. */
  isBeePluginEnabled?: boolean;
  /** The banner is not part of the designed story. */
  isDigestBannerSeparated?: boolean;
  /** In UTC. */
  nextDigestDate: string | null;
}

/** By the numbers of `DigestSectionType`. */
export type DigestSections = Readonly<Record<number, boolean>>;

export interface DigestForPost {
  translatedMessageWithTitle: LocalMessages;
  imageUrl: string | null;
  sectionsEnabled: DigestSections;
}

/** Who gets the digest, and when. */
export interface DigestScheduleDto {
  sendTo: SendToType;
  /** At most ten; null unless it goes to mailing lists. */
  mailingListIds: readonly number[] | null;
  /** User types; null when it goes to mailing lists. */
  affiliations: readonly number[] | null;
  replyEmailAddress: string;
  frequency: DigestFrequency;
  /** 0 is Sunday. */
  day: number;
  /** Such as "08:00:00". */
  hour: string;
  timeZone: string;
  sendToPrepopWithoutAffiliation: boolean;
  /** In UTC; only in answers. */
  nextDigestDate?: string | null;
}
