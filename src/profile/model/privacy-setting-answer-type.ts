/** Who may see or use something of a member. */
export enum PrivacySettingAnswerType {
  All = 0,
  MentoringRelationships = 1,
  Hide = 2,
}
