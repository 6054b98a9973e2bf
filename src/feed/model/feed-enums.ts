/** What a node of a feed's tree is. */
export enum FeedEntityType {
  Post = 0,
  Comment = 1,
  Photo = 2,
}

export enum FeedMenuOption {
  NoPinOption = 0,
  WithPinOption = 1,
  WithUnpinOption = 2,
}

export enum AttachmentFileType {
  File = 0,
  Image = 1,
  Video = 2,
}

export enum FileProcessingStatus {
  Run = 0,
  Success = 1,
}

/** Whether a feed belongs to the portal or to a group. */
export enum FeedOrigin {
  Feeds = 0,
  Groups = 1,
}
