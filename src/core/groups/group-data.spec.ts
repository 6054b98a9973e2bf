import { groupDataOf } from './group-data';
import { groupScope } from './group-scope';

const volunteers = { groupId: 1, isVolunteer: true, isInitiative: false };

it.each([
  ['/groups/12/feed?from=volunteer', { groupId: 12, isVolunteer: false, isInitiative: false }, 'groups'],
  ['/volunteer/events/40', volunteers, 'volunteers'],
  ['/volunteer/initiatives', volunteers, 'volunteers'],
  ['/volunteer/initiatives/7/members', { groupId: 7, isVolunteer: true, isInitiative: true }, 'volunteers/initiatives'],
  ['/volunteer/admin/initiatives/create', volunteers, 'volunteers'],
  ['/groups/create', null, 'groups'],
  ['/events/40', null, 'groups'],
])('%s belongs to a group', (address, data, scope) => {
  expect(groupDataOf(address, 1)).toEqual(data);
  expect(groupScope(address)).toBe(scope);
});
