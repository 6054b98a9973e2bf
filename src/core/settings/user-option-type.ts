/** Which list of options an administrator edits. */
export enum UserOptionType {
  Subscription = 0,
  WillingToHelpOffering = 1,
  WillingToHelpSeeking = 2,
  MentoringOffering = 3,
  MentoringSeeking = 4,
}
