/** What the back end finds about people who were picked by hand, as bits. The names of conflicts are text keys. */
export enum FiltersValidationType {
  None = 1,
  noSuggestedMatches = 2,
  mentoring_UsersDoNotHavePermissionsToViewOtherUsers = 4,
  mentoring_UsersNotOfferingOrSeekingMentoring = 8,
  mentoring_UsersHaveReachedTheirMentoringLimits = 16,
  mentoring_UsersMayAlreadyInRelationship = 32,
  mentoring_UsersNotAllowedToMentor = 64,
}
