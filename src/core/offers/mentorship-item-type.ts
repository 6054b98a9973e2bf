/** Kind of an option that members offer or seek. */
export enum MentorshipItemType {
  OfferHelp = 1,
  SeekHelp = 2,
  OfferMentoring = 3,
  SeekMentoring = 4,
}
