/** What people are searched for outside groups. */
export enum AutoCompleteEntityType {
  MentoringProgramsForAddParticipants = 0,
  MentoringProgramsForMatches = 1,
  UserBadgesForDelete = 2,
}
