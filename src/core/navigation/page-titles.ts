/** Title keys by address, or by a part of it; of several that match the last one counts. */
const pageTitles: ReadonlyMap<string, string> = new Map([
  ['/admin/manage-users/approval/pending-companies', 'approvalSettings'],
  ['/admin/manage-users/approval/pending-users', 'approvalSettings'],
  ['/admin/manage-users/approval/pending-groups', 'approvalSettings'],
  ['/admin/manage-users/approval/list-tools', 'approvalSettings'],
  ['/admin/manage-users/approval/settings', 'approvalSettings'],
  ['/admin/manage-users/profile-attributes', 'profileAttributes'],
  ['/admin/manage-users/user-data-management', 'dataManagement'],
  ['/admin/settings/general', 'generalSettings'],
  ['/admin/settings/region', 'regionSettings'],
  ['/admin/giving-back', 'willingToHelpSettings'],
  ['/admin/mentoring/settings', 'mentoringSettings'],
  ['/admin/crm/issues-logs', 'IssuesAndLogs'],
  ['/admin/crm/settings', 'settings'],
  ['/jobs/post', 'postAJob'],
  ['/directory', 'directory'],
  ['/events/post', 'postAEvent'],
  ['/events/edit', 'editAEvent'],
  ['/feed', 'feed'],
  ['/members', 'directory'],
]);

export function titleOf(address: string): string | undefined {
  return pageTitles.get(address) ?? [...pageTitles].findLast(([part]) => address.includes(part))?.[1];
}
