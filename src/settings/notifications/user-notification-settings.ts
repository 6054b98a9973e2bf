import { EnumHelper } from '../../core/helpers/enum-helper';
import { ZnUserNotificationSettingType as Type } from '../../core/notifications/zn-user-notification-setting-type';

/** Sections of a member's notification settings, in the order on the screen. Each name is the key of its title. */
export enum UserNotificationSectionType {
  PersonalActivity = 1,
  GeneralActivity = 2,
  GroupActivity = 3,
  AdminNotifications = 4,
}

/** One kind of notification, and where it reaches the member. */
export interface UserNotificationSettingsEntry {
  type: Type;
  isEmail: boolean;
  isPush: boolean;
  isPlatform: boolean;
}

export interface UserNotificationSettingsSection {
  sectionType: UserNotificationSectionType;
  entries: UserNotificationSettingsEntry[];
}

/** The back end's answer: by section, then by kind. */
export type NotificationsAnswer = Record<number, Record<number, Omit<UserNotificationSettingsEntry, 'type'>>>;

/** Never pushed to phones. */
export const PushDisabledNotificationSettingTypes: ReadonlySet<Type> = new Set([
  Type.CommentedLikedYourComment,
  Type.TaggedInPhoto,
  Type.PendingGroupMembers,
  Type.NewBadges,
  Type.RelevantJobPosts,
  Type.ActivityDigest,
  Type.PlatformAnnouncements,
  Type.InvitationsToGroups,
  Type.AdminMessages,
  Type.SystemNewsAndReminders,
  Type.PendingUsers,
  Type.PendingGroups,
  Type.PendingCompanies,
  Type.InappropriateContentReport,
  Type.WhatsNew,
]);

/** The bell always rings for private messages, and never for the others. */
export const PlatformDisabledNotificationSettingTypes: ReadonlySet<Type> = new Set([
  Type.SentYouMessage,
  Type.TaggedInPhoto,
  Type.PendingGroupMembers,
  Type.MentoringMatchSuggestions,
  Type.MentoringMilestonesDue,
  Type.NewBadges,
  Type.RelevantJobPosts,
  Type.EventInvitesReminders,
  Type.ActivityDigest,
  Type.PlatformAnnouncements,
  Type.InvitationsToGroups,
  Type.AdminMessages,
  Type.EventRegisterReminders,
  Type.SystemNewsAndReminders,
  Type.PendingUsers,
  Type.PendingGroups,
  Type.PendingCompanies,
  Type.InappropriateContentReport,
]);

/**
 * Which section holds a kind is the back end’s choice; the order is ours. Nobody can choose about job posts: their entry
 * is left out.
 */
export function mapToNotificationsModel(answer: NotificationsAnswer | null): UserNotificationSettingsSection[] {
  return EnumHelper.toKeyValuePairList(UserNotificationSectionType)
    .map(({ key: sectionType }) => ({
      sectionType,
      entries: EnumHelper.toKeyValuePairList(Type).flatMap(({ key: type }) => {
        const channels = answer?.[sectionType]?.[type];
        return channels && type !== Number(Type.RelevantJobPosts) ? [{ ...channels, type }] : [];
      }),
    }))
    .filter(({ entries }) => entries.length > 0);
}
