/** Where a mentoring relationship stands, as the reports call it. The numbers are those of `RequestStatus`. */
export enum RelationStatus {
  All = 0,
  Pending = 1,
  Active = 2,
  Denied = 3,
  Cancelled = 4,
  Completed = 5,
}

export const relationColours: Record<RelationStatus, string> = {
  [RelationStatus.All]: 'var(--chart-1)',
  [RelationStatus.Pending]: 'var(--warn)',
  [RelationStatus.Active]: 'var(--ok)',
  [RelationStatus.Denied]: 'var(--danger)',
  [RelationStatus.Cancelled]: 'var(--chart-6)',
  [RelationStatus.Completed]: 'var(--chart-4)',
};
