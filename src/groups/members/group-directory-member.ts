import type { UserOnlineStatus } from '../../core/member/user-online-status';
import type { UserBadge } from '../../shared/badges/user-badge';

/** What a part of the profile says, ready to read: one list of texts for each entry, such as a job. */
export type ProfileLines = readonly (readonly string[])[];

/** A member as the directory of a group shows them. */
export interface GroupDirectoryMember {
  id: number;
  firstName: string;
  lastName: string;
  photoUrl: string | null;
  status: UserOnlineStatus;
  isWillingToHelp: boolean;
  isGroupAdmin: boolean;
  badges: UserBadge[] | null;
  userTypesIds: number[] | null;
  categoryFieldItemTranslations: Partial<
    Record<'majorFieldsSection' | 'professionalFieldsSection' | 'personalFieldsSection', ProfileLines | null>
  > | null;
}
