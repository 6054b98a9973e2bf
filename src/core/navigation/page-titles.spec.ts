import { titleOf } from './page-titles';

it.each([
  ['/feed', 'feed'],
  ['/groups/12/feed', 'feed'],
  ['/groups/12/members', 'directory'],
  ['/events', undefined],
  ['/events/40', undefined],
  ['/events/edit/40', 'editAEvent'],
])('%s is titled %s', (address, titleKey) => expect(titleOf(address)).toBe(titleKey));
