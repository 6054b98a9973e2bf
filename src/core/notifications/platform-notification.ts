import type { ZnUserNotificationSettingType } from './zn-user-notification-setting-type';

/** The outcome that a notification about a member's business carries. */
export enum NotificationActionType {
  ApprovedBusiness = 5,
  DeclinedBusiness = 6,
}

/** One entry of the bell's list. */
export interface PlatformNotification {
  id: number;
  /** Empty for a notification that leads nowhere. */
  link: string | null;
  /** The link is a path of the client. */
  isRelativeUrl: boolean;
  isRead: boolean;
  translationKey: string;
  /** Values by placeholder; "#FullName#" is the member who caused the notification. */
  textPlaceholders: Record<string, string> | null;
  photoUrls: string[];
  /** In UTC. */
  date: string;
  notificationsSettingType: ZnUserNotificationSettingType;
  actionType?: NotificationActionType;
}

export interface PlatformNotificationsCount {
  unreadCount: number;
  /** The member has notifications, read or not. */
  hasNotifications: boolean;
}
