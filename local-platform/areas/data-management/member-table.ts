import { personByEmail } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Failure, type Bare } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';

/** The details that can be corrected in a table; the e-mail address before them says whose they are. */
const details = {
  firstName: 'First name',
  lastName: 'Last name',
  maidenName: 'Former last name',
  phone: 'Telephone',
  website: 'Website',
  uniqueId: 'College number',
  birthday: 'Date of birth',
} as const;

const names = Object.keys(details) as (keyof typeof details)[];

export const heading = ['E-mail', ...Object.values(details)];

export const memberTable = (people: readonly Person[]): Bare =>
  csv('members.csv', [heading, ...people.map((person) => [person.email, ...names.map((name) => person[name])])]);

export function checkMembers(rows: readonly string[][]): void {
  const wrong = rows.findIndex(
    ([email = '', firstName, lastName]) => !email || !firstName?.trim() || !lastName?.trim(),
  );
  if (rows.length === 0 || wrong >= 0) {
    throw new Failure(
      400,
      rows.length ? `Line ${wrong + 2} of the file lacks an e-mail address or a name.` : 'Nobody is in this file.',
    );
  }
}

/** Answers the addresses that nobody here has. */
export function takeMembers(rows: readonly string[][]): string[] {
  return rows.flatMap(([email = '', ...values]) => {
    const person = personByEmail(email);
    if (!person) {
      return [email];
    }
    names.forEach((name, index) => (person[name] = values[index]?.trim() ?? person[name]));
    person.updated = new Date();
    return [];
  });
}
