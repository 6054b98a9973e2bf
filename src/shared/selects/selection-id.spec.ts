import { extractSelectionId } from './selection-id';

it.each([
  [0, false, 0],
  [[0, 3], false, [3]],
  [[], false, null],
  ['7', false, 7],
  ['12abc', false, null],
  [3.7, false, 3],
  ['abc', true, 'abc'],
  [{ id: '5' }, false, 5],
  [undefined, false, null],
])('finds the id in %j', (selected, keepsText, id) => expect(extractSelectionId(selected, keepsText)).toEqual(id));
