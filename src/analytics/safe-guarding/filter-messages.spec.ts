import { filterMessages, RelationshipFilterType } from './filter-messages';
import type { SafeGuardingMessage } from './safe-guarding-message';

const message = (text: string, from: string | null, to: string | null, hasMentoringRelationship = false) =>
  ({
    message: text,
    senderAffiliations: from,
    receiverAffiliations: to,
    hasMentoringRelationship,
  }) as SafeGuardingMessage;
const messages = [
  message('a', '3,7', null),
  message('b', '1', '3', true),
  message('c', '', null),
  message('d', '17', '1'),
];
const { all, mentoringOnly } = RelationshipFilterType;

it.each([
  ['everybody, also without affiliation', [1, 3, 7, 17], true, all, 'abcd'],
  ['one side with the affiliation', [3], false, all, 'ab'],
  ['whole numbers only', [7], false, all, 'a'],
  ['nobody', [], false, all, ''],
  ['mentors and mentees', [1, 3, 7, 17], true, mentoringOnly, 'b'],
])('shows messages of %s', (_, ids, isEverybody, relationship, expected) => {
  const shown = filterMessages(messages, { ids, isEverybody }, relationship);
  expect(shown.map((one) => one.message).join('')).toBe(expected);
});
