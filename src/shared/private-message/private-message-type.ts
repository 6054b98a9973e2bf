/** What a private message is about. */
export enum PrivateMessageType {
  Users = 1,
  HelpOffer = 2,
  HelpRequest = 3,
  MentoringRequest = 4,
  MentoringOffer = 5,
}
