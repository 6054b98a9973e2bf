/** Who is let in without being asked. What is found in the CRM and what in the uploaded lists can count together. */
export enum ApprovalSettingsType {
  NoOne = 1,
  Everyone = 2,
  Crm = 4,
  PrepopulatedUsers = 8,
  PrepopulatedUsersAndCrm = 12,
}
