/** How changes of members reach the CRM. */
export enum CrmExecutionType {
  Off = 0,
  /** Only those of the test users. */
  Test = 1,
  On = 2,
  /** They wait on the batch board until an administrator sends them. */
  Batch = 3,
}
