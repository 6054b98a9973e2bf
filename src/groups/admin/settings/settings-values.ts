import { fullName } from '../../../core/member/full-name';
import type { SocialMediaLinkItem } from '../../../shared/social-media-links/social-media-link-item';
import type { EditSettingsForm } from '../../form/group-form';
import { type GroupAdminSettings, type GroupUser, MassMessagingPermissionType } from './group-settings';
import type { massMessagingForm } from './mass-messaging.component';

/** What the forms of the settings page say together. */
export type SettingsValues = ReturnType<EditSettingsForm['getRawValue']> &
  ReturnType<ReturnType<typeof massMessagingForm>['getRawValue']> & { links: SocialMediaLinkItem[] };

export const valuesOf = (settings: GroupAdminSettings<GroupUser>): SettingsValues => ({
  group_privacy_type: settings.groupPrivacyType,
  group_privacy_invite_type: settings.groupPrivacyInviteType,
  group_access_type: settings.groupAccessType,
  group_type: settings.groupType,
  labels: settings.groupLabels,
  type: settings.massMessagingPermissionType ?? MassMessagingPermissionType.None,
  users: (settings.massMessagingAllowedUsers ?? []).map((user) => ({ id: user.id, value: fullName(user) })),
  links: settings.socialMediaLinks ?? [],
});

/** New labels and links have no id yet, so their words tell them apart; people have one. */
export const keyOfEntry = ({ id, name, urlLink }: { id: unknown; name?: string; urlLink?: string }): unknown =>
  name?.toLocaleLowerCase() ?? urlLink ?? id;
