import type { UserOnlineStatus } from '../../core/member/user-online-status';
import type { UserBadge } from '../../shared/badges/user-badge';

/** Somebody whom the directory found: a member, or a person of the platform's lists who has not registered yet. */
export interface DirectoryUser {
  id: number;
  isPrepopulatedUser: boolean;
  firstName: string;
  lastName: string;
  maidenName?: string | null;
  photoUrl?: string | null;
  status?: UserOnlineStatus | null;
  isWillingToHelp: boolean;
  badges?: readonly UserBadge[] | null;
  userTypesIds?: readonly number[] | null;
  /** What the person answered, in groups that belong together; cards show the first of each section. */
  categoryFieldItemTranslations?: Partial<
    Record<'majorFieldsSection' | 'professionalFieldsSection' | 'personalFieldsSection', string[][] | null>
  > | null;
  /** Of people who have not registered, where the platform knows it. */
  email?: string | null;
  pronouns?: string | null;
}

type Section = keyof NonNullable<DirectoryUser['categoryFieldItemTranslations']>;

/** What a card says of somebody besides the name. */
export function detailsOf(user: DirectoryUser) {
  const line = (section: Section): string => (user.categoryFieldItemTranslations?.[section]?.[0] ?? []).join(', ');
  return {
    profession: line('professionalFieldsSection'),
    education: line('majorFieldsSection'),
    pronouns: line('personalFieldsSection') || (user.pronouns ?? ''),
  };
}

/** Tells people apart, too: those who have not registered yet are counted by themselves. */
export const profileAddressOf = ({ id, isPrepopulatedUser }: DirectoryUser): string =>
  `${isPrepopulatedUser ? '/prepopulated' : ''}/user/${id}`;
