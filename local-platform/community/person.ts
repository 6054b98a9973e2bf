import type { UserApprovalStatus } from '../../src/core/member/user-approval-status.ts';
import type { Face } from './pictures/face.ts';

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
  /** Full address of the picture, or empty for people who have not uploaded one. */
  photoUrl: string;
  face: Face;
  approvalStatus: UserApprovalStatus;
  isSchoolAdmin: boolean;
  canManageAdmins: boolean;
  sharedLanguageId: number;
  /** Affiliations: 1 alumni, 2 student, 3 staff, 4 mentor, 5 parent, 6 friend of the college. */
  userTypeIds: number[];
  jobTitle: string;
  company: string;
  industry: string;
  jobFunctions: string[];
  city: string;
  state: string;
  country: string;
  lat: number;
  lng: number;
  phone: string;
  /** YYYY-MM-DD */
  birthday: string;
  studies: Study[];
  interests: string[];
  bio: string;
  joined: Date;
  /** Outside providers the account is linked to, such as "Google". */
  loginProviders: string[];
}
