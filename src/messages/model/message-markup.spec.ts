import { boldText } from './message-markup';

it.each([
  ['see you *tomorrow*, then', 'see you <b>tomorrow</b>, then'],
  ['*one* and *two words*', '<b>one</b> and <b>two words</b>'],
  ['(*really*)', '(<b>really</b>)'],
  ['* bread<br />* milk', '* bread<br />* milk'],
  ['3 * 4 = 12, not 3 * 5', '3 * 4 = 12, not 3 * 5'],
  ['2*3*4', '2*3*4'],
  ['*open<br />end*', '*open<br />end*'],
])('%s', (text, markup) => expect(boldText(text)).toBe(markup));
