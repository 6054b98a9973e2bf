/** The outside CRM that a platform is linked to. */
export enum CrmType {
  BBCRM = 1,
  SalesForce = 2,
  None = 3,
  NXT = 4,
}
