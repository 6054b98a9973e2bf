/** Where a mentoring relationship stands. */
export enum RequestStatus {
  Pending = 1,
  Current = 2,
  Declined = 3,
  Canceled = 4,
  Past = 5,
}
