import { plain } from '../../src/core/helpers/has-words.ts';
import { fullName } from './people.ts';
import type { Person } from './person.ts';

/** Whether each word of what was typed begins a word of the text. */
export function matches(text: string, typed: string): boolean {
  const words = plain(text).split(/[^\p{L}\p{N}]+/u);
  return plain(typed)
    .split(/[^\p{L}\p{N}]+/u)
    .every((start) => words.some((word) => word.startsWith(start)));
}

export function searchPeople(list: readonly Person[], typed: string): Person[] {
  return list.filter((person) => matches(fullName(person), typed));
}
