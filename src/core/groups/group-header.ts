import type { Permission } from '../permissions/permission';
import type { Label } from '../labels/label';
import { GroupMemberStatus, type GroupPrivacyType } from './group';

/** One part of a group's pages. */
export interface GroupTab {
  name: string;
  /** Child route of the group's page. */
  path: string;
  translationKey: string;
  isActive: boolean;
}

/** Who the group on show is, and what the member may do there. */
export interface GroupHeader {
  id: number;
  name: string;
  logoUrl: string;
  bannerUrl: string;
  labels: Label[];
  /** Null for a top-level group. */
  parentGroup: { id: number; name: string } | null;
  groupMemberStatus: GroupMemberStatus | null;
  isGroupAdmin: boolean;
  isPremium: boolean;
  groupPrivacyType: GroupPrivacyType;
  subgroupsCount: number;
  hasMessagePermissions: boolean;
  actions: Permission[];
  navBarLinks: GroupTab[];
}

/** The pages of a group are open to its members, and to whoever looks after it without having joined. */
export const mayEnterGroup = ({ isGroupAdmin, groupMemberStatus }: Partial<GroupHeader>): boolean =>
  Boolean(isGroupAdmin) || groupMemberStatus === GroupMemberStatus.Approved;

/** The tabs that members see, and the action that governs each. */
export const memberTabs: readonly (GroupTab & { action?: string })[] = [
  { name: 'Feed', path: 'feed', translationKey: 'feed', isActive: true, action: 'Feed' },
  { name: 'Members', path: 'members', translationKey: 'members', isActive: true, action: 'Directory' },
  { name: 'Jobs', path: 'jobs', translationKey: 'jobs', isActive: false, action: 'Jobs' },
  { name: 'Photos', path: 'photos-albums', translationKey: 'photos', isActive: true, action: 'Album' },
  { name: 'Events', path: 'events', translationKey: 'events', isActive: true, action: 'Events' },
  { name: 'Resources', path: 'resources', translationKey: 'resources', isActive: false, action: 'Resources' },
  { name: 'Subgroups', path: 'subgroups', translationKey: 'subgroups', isActive: false },
];
