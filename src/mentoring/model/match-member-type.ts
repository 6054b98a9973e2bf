/** In which role members take part in a program, or which of them get a mail. */
export enum ZnMentoringMatchMemberTypeEnum {
  Mentor = 0,
  Mentee = 1,
  Both = 2,
}
