import { hasWords } from './has-words';

it.each([
  ['Inès Lindgren', ' lind INES', true],
  ['Inès Lindgren', 'ines lindqvist', false],
  ['Inès Lindgren', '', true],
  ['Inès Lindgren', 'gren', true],
  ['Inès (Ågren) Lindgren', 'agren ines', true],
  ['Person 13', 'person 3', false],
  ['Asia/Kolkata (UTC+05:30)', 'utc -05', false],
  ['Łukasz Sørensen', 'sorensen luk', true],
  ['Işıl Weiß', 'isil WEISS', true],
  ["Seán O'Brien", 'sean o’b', true],
])('%s is found by “%s”: %s', (name, typed, isFound) => expect(hasWords(name, typed)).toBe(isFound));
