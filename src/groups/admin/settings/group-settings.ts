import type { GroupSettings } from '../../../core/groups/group';
import type { NamedUser } from '../../../core/member/full-name';
import type { SocialMediaLinkItem } from '../../../shared/social-media-links/social-media-link-item';

/** Who may write to all people of an initiative, besides those who look after it. */
export enum MassMessagingPermissionType {
  None = 0,
  All = 1,
  SpecifiedOnly = 2,
}

/** Somebody in a group, as its administrators choose people. */
export interface GroupUser extends NamedUser {
  id: number;
}

/** How a group works. The back end sends people and takes their ids. */
export interface GroupAdminSettings<User = number | string> extends Omit<GroupSettings, 'socialMediaLinks'> {
  /** Left out where there are none. */
  socialMediaLinks?: SocialMediaLinkItem[];
  /** Only initiatives have this and the next one. */
  massMessagingPermissionType?: MassMessagingPermissionType;
  massMessagingAllowedUsers?: User[];
}
