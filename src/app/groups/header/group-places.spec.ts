/*
 * Checks which tabs and shortcuts a group offers, depending on the page, the group's settings and
 * the viewer's role. Both tests spread small changes over one shared header, so a case names just
 * what differs from a closed, premium group whose viewer is its administrator.
 */
import { GroupPrivacyType } from '../../../core/groups/group';
import type { GroupHeader } from '../../../core/groups/group-header';
import { shortcutsOf, tabsBeside } from './group-places';

/**
 * Subgroups is marked active while `subgroupsCount` is 0, so the first row of the table proves
 * that the count decides and not the flag.
 */
const header = {
  actions: [{ actionTitle: 'CreateJobs', isAuthorized: true }],
  groupPrivacyType: GroupPrivacyType.Closed,
  isGroupAdmin: true,
  isPremium: true,
  parentGroup: null,
  subgroupsCount: 0,
  navBarLinks: [
    { name: 'Feed', path: 'feed', isActive: true },
    { name: 'Jobs', path: 'jobs', isActive: false },
    { name: 'Subgroups', path: 'subgroups', isActive: true },
  ],
} as unknown as GroupHeader;

it.each<[page: string, changes: Partial<GroupHeader>, isSchoolAdmin: boolean, tabs: string]>([
  ['feed', {}, false, 'Feed'],
  ['feed', { subgroupsCount: 2 }, false, 'Feed Subgroups'],
  ['admin', {}, true, 'Approval Details Settings Members ImportJobs Widgets Subgroups'],
  ['admin', {}, false, 'Approval Details Settings Members ImportJobs Widgets'],
  ['admin', { isPremium: false }, true, 'Approval Details Settings Members'],
  ['admin', { groupPrivacyType: GroupPrivacyType.Open, actions: [] }, false, 'Details Settings Members Widgets'],
  ['analytics', {}, true, ''],
])('shows the tabs beside %s that fit the group %j', (page, changes, isSchoolAdmin, tabs) => {
  // Joining the names makes each row check the order of the tabs as well as their presence; an
  // empty list becomes the empty string.
  const names = tabsBeside(page, { ...header, ...changes }, isSchoolAdmin).map(({ name }) => name);
  expect(names.join(' ')).toBe(tabs);
});

it('leads only administrators beyond what the group is about', () => {
  const paths = (changes: Partial<GroupHeader>) =>
    shortcutsOf({ ...header, ...changes }, false, { isVolunteer: false, isInitiative: false }).map(({ path }) => path);
  expect(paths({})).toEqual(['messaging', 'admin', 'analytics', 'about']);
  // `isPremium` is still true here, so it is the missing administrator role that takes analytics
  // away.
  expect(paths({ isGroupAdmin: false })).toEqual(['about']);
});
