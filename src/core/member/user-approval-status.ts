export enum UserApprovalStatus {
  Pending = 0,
  Approved = 1,
  Denied = 2,
  Deleted = 3,
  EmailUnconfirmed = 4,
}
