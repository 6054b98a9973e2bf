/** Whether an administrator lets a business be seen. */
export enum BusinessStatus {
  Pending = 0,
  Approved = 1,
  Denied = 2,
}
