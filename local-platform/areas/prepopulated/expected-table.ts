import { PrivacySettingAnswerType } from '../../../src/profile/model/privacy-setting-answer-type.ts';
import { strangerWith } from '../../community/people.ts';
import { Failure, type Bare } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import { nextId } from '../../server/records.ts';
import { fieldIds, itemIdNamed, textsIn } from '../category-fields/fields.ts';
import { prepopulated, type Prepopulated } from './prepopulated.ts';

export const heading = [
  'First name',
  'Last name',
  'Former last name',
  'E-mail',
  'College number',
  'Year of graduation',
];

export const expectedTable = (): Bare =>
  csv('expected-members.csv', [
    heading,
    ...prepopulated.map((person) => [
      person.firstName,
      person.lastName,
      person.maidenName,
      person.email,
      person.uniqueId,
      textsIn(person.answers, fieldIds.graduationYear)[0] ?? '',
    ]),
  ]);

export function checkExpected(rows: readonly string[][]): void {
  const wrong = rows.findIndex(([firstName, lastName]) => !firstName?.trim() || !lastName?.trim());
  if (rows.length === 0 || wrong >= 0) {
    throw new Failure(400, rows.length ? `Line ${wrong + 2} of the file lacks a name.` : 'Nobody is in this file.');
  }
}

/** Who is known by e-mail address or college number is not listed twice. */
export function takeExpected(rows: readonly string[][], isReplacing: boolean): void {
  if (isReplacing) {
    prepopulated.splice(0);
  }
  for (const person of rows.map(personIn)) {
    const isSame = (other: Prepopulated): boolean =>
      (person.email !== '' && other.email === person.email) ||
      (person.uniqueId !== '' && other.uniqueId === person.uniqueId);
    const known = prepopulated.findIndex(isSame);
    prepopulated.splice(known < 0 ? prepopulated.length : known, 1, { ...person, id: nextId(prepopulated) });
  }
}

function personIn(row: readonly string[]): Prepopulated {
  const [firstName = '', lastName = '', maidenName = '', email = '', uniqueId = '', year = ''] = row.map((value) =>
    value.trim(),
  );
  const categoryFieldItemId = itemIdNamed(fieldIds.graduationYear, year);
  const person = strangerWith({
    id: 0,
    firstName,
    lastName,
    maidenName,
    email,
    uniqueId,
    answers: year ? { [fieldIds.graduationYear]: [{ groupIndex: 0, categoryFieldItemId, value: year }] } : {},
    userTypeIds: [1],
  });
  // They have not been asked yet what others may see.
  return Object.assign(person, { linkedInUrl: '', privacy: person.privacy.map(() => PrivacySettingAnswerType.Hide) });
}
