import type { ZnMentoringMatchMemberTypeEnum } from './match-member-type';
import type { MentoringUserBase } from './mentoring-user';

/** A member who takes part in a program. */
export interface MentoringProgramUser extends MentoringUserBase {
  mentoringMemberType: ZnMentoringMatchMemberTypeEnum;
}
