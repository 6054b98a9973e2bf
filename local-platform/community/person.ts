import { UserApprovalStatus } from '../../src/core/member/user-approval-status.ts';

export interface Study {
  degree: string;
  faculty: string;
  from: number;
  to: number;
}

/** A member of the invented community, as every feature of the local platform knows them. */
export interface Person {
  id: number;
  firstName: string;
  lastName: string;
  maidenName: string;
  pronouns: string;
  email: string;
  password: string;
  /** Path of the picture on the content server, or empty for people who have not uploaded one. */
  photoUrl: string;
  approvalStatus: UserApprovalStatus;
  isSchoolAdmin: boolean;
  sharedLanguageId: number;
  jobTitle: string;
  company: string;
  city: string;
  country: string;
  studies: Study[];
  bio: string;
}

export const people: Person[] = [];
