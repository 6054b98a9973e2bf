/** A side of a relationship. What is for both sides carries the sum. */
export enum MentoringRoleEnum {
  Mentor = 1,
  Mentee = 2,
}
