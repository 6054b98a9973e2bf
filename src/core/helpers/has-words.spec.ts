import { hasWords } from './has-words';

it.each([
  [' lind INES', true],
  ['gren', true],
  ['ines gren', false],
  ['', true],
])('in “Inès Lindgren” “%s” is found: %s', (typed, isFound) => expect(hasWords('Inès Lindgren', typed)).toBe(isFound));
