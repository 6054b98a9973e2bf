/** How often members are reminded to update their profile. */
export interface LinkedInSyncSchedule {
  /** 0 while nothing is stored. */
  id: number;
  key: string;
  /** "P2W" */
  value: string;
}
