/** How recently a member was seen. */
export enum UserOnlineStatus {
  Offline = 0,
  Away = 1,
  Online = 2,
}
