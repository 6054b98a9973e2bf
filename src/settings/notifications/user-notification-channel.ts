/** Ways in which notifications reach a member, as the back end calls them in its addresses. */
export enum ZnUserNotificationChannel {
  Email = 'email',
  /** To the phone app or the installed web app. */
  Mobile = 'push',
  /** The bell in the header. */
  Platform = 'platform',
}
