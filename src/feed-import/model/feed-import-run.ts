export enum FeedExecutionType {
  schedule = 0,
  manual = 1,
}

/** One run of the imports, as their history tells it. */
export interface FeedImportRun {
  id: number;
  formattedRunDate: string;
  eExecutionType: FeedExecutionType;
  /** Nobody for a scheduled run. */
  userId: number | null;
  userFullname: string;
  importedItemsCount: number;
  updatedItemsCount: number;
  ignoredItemsCount: number;
  failedItemsCount: number;
}
