export enum FeedFieldType {
  text = 0,
  number = 1,
  date = 2,
}

/** Which field of a feed fills a field of the platform. */
export interface FeedFieldMapping {
  /** 0 until it is stored. */
  id: number;
  localFieldName: string;
  /** Text key of the platform's field. */
  friendlyName: string;
  isMandatory: boolean;
  /** Empty when none was chosen. */
  externalFieldName: string;
  eFieldType: FeedFieldType;
  /** Filled from a list of the platform's own, not from a field of the feed. */
  hasLocalOptions?: boolean;
}
