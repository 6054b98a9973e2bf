import { ZnMentoringMatchMemberTypeEnum } from './match-member-type';
import type { MentoringUserBase } from './mentoring-user';

/** A member who takes part in a program. */
export interface MentoringProgramUser extends MentoringUserBase {
  mentoringMemberType: ZnMentoringMatchMemberTypeEnum;
}

/** Text keys of the roles, for `translateMany`. */
export const roleKeys: Readonly<Record<ZnMentoringMatchMemberTypeEnum, string>> = {
  [ZnMentoringMatchMemberTypeEnum.Mentor]: 'mentor',
  [ZnMentoringMatchMemberTypeEnum.Mentee]: 'mentee',
  [ZnMentoringMatchMemberTypeEnum.Both]: 'mentor,mentee',
};
