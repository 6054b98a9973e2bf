/** What an import brings into the platform. */
export enum FeedTargetType {
  job = 0,
  event = 1,
}

export enum FeedFormatType {
  rss = 0,
  json = 1,
  xml = 2,
}

/** Who offers a feed of jobs. For all but a custom one the back end knows the format and the fields. */
export enum FeedSourceType {
  custom = 0,
  handshake = 1,
  symplicity = 2,
  /** Stored feeds of this kind still run; new ones are not offered. */
  linkedin = 3,
}

/** An outside feed whose entries the back end imports once a day. */
export interface ImportFeed {
  /** 0 for one that is not stored yet. */
  id: number;
  title: string;
  url: string;
  eFeedFormat: FeedFormatType;
  /** The element that holds one entry. */
  rootElement: string;
  /** What the back end found in the stored feed: such elements, and the fields inside the chosen one. */
  rootElementOptions: readonly string[];
  externalFieldOptions: readonly string[];
  /** Feeds of jobs only. */
  eFeedSourceType?: FeedSourceType;
  symplicityInstanceName?: string | null;
  groupId?: number | null;
  /** Feeds of events only: the picture of events that bring none. */
  defaultImageUrl?: string | null;
}

/** What a person decides about a feed. */
export type FeedDetails = Pick<
  ImportFeed,
  'id' | 'title' | 'url' | 'eFeedFormat' | 'rootElement' | 'eFeedSourceType' | 'symplicityInstanceName'
>;

/** An element that was found in a feed, and the fields inside it. */
export interface FeedRootElement {
  key: string;
  values: readonly string[];
}
