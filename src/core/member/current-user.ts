import type { UserApprovalStatus } from './user-approval-status';

/** The signed-in member. */
export interface CurrentUser {
  id: number;
  firstName: string;
  lastName: string;
  maidenName?: string;
  email: string;
  photoUrl: string;
  approvalStatus: UserApprovalStatus;
  /** Administrator of the platform. */
  isSchoolAdmin: boolean;
  canManageAdmins: boolean;
  sharedLanguageId: number;
  culture: string;
  /** Names of `UserTypeKey`, joined by ", ". */
  userTypeIds: string;
  newBadges?: EarnedBadge[];
  /** Opens the connection for live events; without it there is none. */
  signalRToken?: string;
}

/** A badge that the member has just earned. */
export interface EarnedBadge {
  id: number;
  [detail: string]: unknown;
}
