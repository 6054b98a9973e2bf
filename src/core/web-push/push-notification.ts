/** What a click on a notification's button is reported as. */
export enum SubscriptionEventType {
  SubscribedOkClick = 0,
}

export interface PushNotificationAction {
  /** Name of a `SubscriptionEventType`. */
  action: string;
  title: string;
}

/** A notification as the browser shows it. */
export interface PushNotification {
  title: string;
  body: string;
  icon: string;
  vibrate: number[];
  data: { dateOfArrival: number; url?: string };
  actions: PushNotificationAction[];
}

export interface PushMessageRequest {
  usersIds: number[];
  notification: PushNotification;
}
