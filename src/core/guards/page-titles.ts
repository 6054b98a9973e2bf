export interface PageTitle {
  titleKey?: string;
  /** The page starts at its top at once, without a scroll movement. */
  isScrolledAtOnce?: boolean;
  /** Counts for exactly this address, not for those that contain it. */
  isExact?: boolean;
}

/** Title keys by address, or by a part of it; of several that match the last one counts. */
export const pageTitles: ReadonlyMap<string, PageTitle> = new Map<string, PageTitle>([
  ['/admin/manage-users/approval/pending-companies', { titleKey: 'approvalSettings' }],
  ['/admin/manage-users/approval/pending-users', { titleKey: 'approvalSettings' }],
  ['/admin/manage-users/approval/pending-groups', { titleKey: 'approvalSettings' }],
  ['/admin/manage-users/approval/list-tools', { titleKey: 'approvalSettings' }],
  ['/admin/manage-users/approval/settings', { titleKey: 'approvalSettings' }],
  ['/admin/manage-users/affiliations', { titleKey: 'Affiliations' }],
  ['/admin/manage-users/profile-attributes', { titleKey: 'profileAttributes' }],
  ['/admin/manage-users/user-data-management', { titleKey: 'dataManagement' }],
  ['/admin/settings/general', { titleKey: 'generalSettings' }],
  ['/admin/settings/region', { titleKey: 'regionSettings' }],
  ['/admin/settings/admins', { titleKey: 'adminsSettings' }],
  ['/admin/giving-back', { titleKey: 'willingToHelpSettings' }],
  ['/admin/mentoring/settings', { titleKey: 'mentoringSettings' }],
  ['/admin/crm/issues-logs', { titleKey: 'IssuesAndLogs' }],
  ['/admin/crm/settings', { titleKey: 'settings' }],
  ['/jobs/post', { titleKey: 'postAJob' }],
  ['/directory', { titleKey: 'directory', isScrolledAtOnce: true }],
  ['/events/create', { titleKey: 'postAEvent' }],
  ['/events/edit', { titleKey: 'editAEvent' }],
  ['/events', { isScrolledAtOnce: true, isExact: true }],
  ['/feed', { titleKey: 'feed' }],
  ['/members', { titleKey: 'directory' }],
]);

export function titleOf(address: string): string | undefined {
  return (
    pageTitles.get(address)?.titleKey ??
    [...pageTitles].filter(([part, { isExact }]) => !isExact && address.includes(part)).at(-1)?.[1].titleKey
  );
}
