/** Whether the member may do the named action. */
export interface Permission {
  actionTitle: string;
  isAuthorized: boolean;
}
