import type { UserOnlineStatus } from '../../../core/member/user-online-status';

/** A member who was here a moment ago. */
export interface RecentlyOnlineUser {
  id: number;
  photoUrl: string;
  status: UserOnlineStatus;
}
