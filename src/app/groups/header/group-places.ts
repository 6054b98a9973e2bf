/*
 * Decides which tabs stand beside a group's page and which shortcuts lead to its other pages. The
 * tab lists are fixed tables; the functions pick from them by the header's flags, the viewer's
 * role and the kind of group. `entriesOfGroup` turns the same tables into addresses and titles
 * without any such picking, so it yields 11 entries for a group: the admin page itself, seven
 * admin tabs and three messaging tabs.
 */
import { GroupPrivacyType } from '../../../core/groups/group';
import { addressOfGroup, type GroupData } from '../../../core/groups/group-data';
import { getTabItemsFiltered } from '../../../core/groups/group-header.service';
import type { GroupHeader, GroupTab } from '../../../core/groups/group-header';
import type { PageEntry } from '../../../core/menu/page-entries';

/** A page of the group that is not one of its tabs. */
export interface GroupShortcut {
  path: string;
  icon: string;
  translationKey: string;
  /** Of the platform's analytics. */
  eventName?: string;
}

const tab = (name: string, path: string, translationKey: string, isActive = true): GroupTab => ({
  name,
  path,
  translationKey,
  isActive,
});

/**
 * The order here is the order on screen, since the later steps only filter. The names are keys as
 * well: `adminTabs` looks them up in its own conditions, so a renamed tab must be renamed there
 * too.
 */
const GroupAdminTabs: readonly GroupTab[] = [
  tab('Approval', 'admin/approval', 'approval'),
  tab('Details', 'admin/details', 'details'),
  tab('Settings', 'admin/settings', 'settings'),
  tab('Members', 'admin/members', 'members'),
  tab('ImportJobs', 'admin/import-jobs', 'importJobs', false),
  tab('Widgets', 'admin/widgets', 'widgets', false),
  tab('Subgroups', 'admin/subgroups', 'subgroups', false),
];

const GroupMessagingTabs: readonly GroupTab[] = [
  tab('CreateMessage', 'messaging/message-users', 'createMessage'),
  tab('MailingLists', 'messaging/mailing-lists', 'mailingLists'),
  tab('MessageHistory', 'messaging/history', 'messageHistory'),
];

/**
 * An initiative takes precedence: a group with both flags set gets `initiativeAdmin`.
 */
const adminKeyOf = ({ isInitiative, isVolunteer }: Pick<GroupData, 'isVolunteer' | 'isInitiative'>): string =>
  isInitiative ? 'initiativeAdmin' : isVolunteer ? 'volunteerAdmin' : 'groupAdmin';

/** What leads to the pages on which a group is run. */
export const entriesOfGroup = (group: GroupData): PageEntry[] =>
  [{ path: 'admin', translationKey: adminKeyOf(group) }, ...GroupAdminTabs, ...GroupMessagingTabs].map(
    ({ path, translationKey }) => ({ address: `${addressOfGroup(group)}/${path}`, title: translationKey }),
  );

/** The tabs beside the page on show, which is named by the first part of its path. */
export function tabsBeside(page: string | undefined, header: GroupHeader, isSchoolAdmin: boolean): GroupTab[] {
  switch (page) {
    case 'analytics':
      return [];
    case 'messaging':
      // A copy, because the table is readonly and shared while the return type lets a caller
      // change the array.
      return [...GroupMessagingTabs];
    case 'admin':
      return adminTabs(header, isSchoolAdmin);
    default:
      // Subgroups goes by its count alone and ignores `isActive`. Pages without a case of their
      // own, and an undefined page, end up here.
      return header.navBarLinks.filter(({ name, isActive }) =>
        name === 'Subgroups' ? header.subgroupsCount > 0 : isActive,
      );
  }
}

function adminTabs(header: GroupHeader, isSchoolAdmin: boolean): GroupTab[] {
  const { actions, groupPrivacyType, isPremium, parentGroup } = header;
  // Tabs listed here are decided by these conditions alone, whatever their `isActive` says. A
  // false must stay a false, hence `??` below: `||` would fall through to the flag and show
  // Approval in an open group.
  const isShown: Record<string, boolean> = {
    Approval: groupPrivacyType === GroupPrivacyType.Closed,
    Widgets: isPremium,
    Subgroups: isPremium && isSchoolAdmin && !parentGroup,
  };
  // ImportJobs is inactive in the table and needs the `CreateJobs` action to become active; the
  // filter then also asks for a premium group. With `actions` empty it drops out, while Details,
  // Settings and Members stay.
  return getTabItemsFiltered(
    GroupAdminTabs,
    ({ name }) => (name === 'ImportJobs' ? 'CreateJobs' : undefined),
    actions,
  ).filter(({ name, isActive }) => isShown[name] ?? (isActive && (name !== 'ImportJobs' || isPremium)));
}

export function shortcutsOf(
  header: GroupHeader,
  isSchoolAdmin: boolean,
  group: Pick<GroupData, 'isVolunteer' | 'isInitiative'>,
): GroupShortcut[] {
  const { isVolunteer, isInitiative } = group;
  const isAdmin = isSchoolAdmin || header.isGroupAdmin;
  // An initiative says by itself who may write to all of its people.
  const mayWriteToAll = isInitiative ? header.hasMessagePermissions : isAdmin && !isVolunteer;
  // Each entry carries its own condition, so order and visibility are kept in one place. For a
  // volunteer group, an administrator gets admin and about, plus analytics if the group is
  // premium, but not messaging.
  const shortcuts: (GroupShortcut & { isShown: boolean })[] = [
    { path: 'messaging', icon: 'email', translationKey: 'messages', isShown: mayWriteToAll },
    {
      path: 'admin',
      icon: 'settings',
      translationKey: adminKeyOf(group),
      eventName: 'group_admin_view',
      isShown: isAdmin,
    },
    {
      path: 'analytics',
      icon: 'bar_chart',
      translationKey: 'statistics',
      eventName: 'group_analytics_view',
      isShown: isAdmin && header.isPremium,
    },
    { path: 'about', icon: 'info', translationKey: 'about', eventName: 'group_about_view', isShown: true },
  ];
  return shortcuts.filter(({ isShown }) => isShown);
}
