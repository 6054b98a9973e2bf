/** For whom partners are looked for: first come the partners, then those who seek them. */
export enum MentoringMatchingDirectionTypeEnum {
  SuggestedMentorsForMentees = 0,
  SuggestedMenteesForMentors = 1,
}
