import type { Observable } from 'rxjs';
import type { UserApprovalStatus } from '../../core/member/user-approval-status';

/** One of the people whom an administrator admits or refuses. */
export interface UserApprovalItem {
  id: number;
  firstName: string;
  lastName: string;
  photoUrl: string;
  /** The translation keys of the affiliations, with commas between. */
  userTypeIds: string;
  /** When the person registered. */
  createDate: string;
  /** When the person joined or asked to; in a group only. */
  dateJoinedGroup?: string;
  /** The registration is not complete yet. */
  inProgress?: boolean;
}

/** A group, the volunteer portal or an initiative; nothing for the whole platform. */
export type ApprovalScope = number | string | null;

/** What the lists of people ask of the platform or of a group. */
export interface UserBaseActions {
  getUsers(status: UserApprovalStatus, id: ApprovalScope): Observable<UserApprovalItem[]>;
  UpdatePendingUsers(userIds: readonly number[], status: UserApprovalStatus, id: ApprovalScope): Observable<unknown>;
  DeletePendingUsers(userIds: readonly number[], id: ApprovalScope): Observable<unknown>;
  /** Hands the list over as a file. */
  DownloadUsersXlsx(status: UserApprovalStatus, id: ApprovalScope): void;
  getListToolsCounts(id: ApprovalScope): Observable<{ deniedUsersCount: number } | null>;
}
