import { CategoryFieldType } from '../../../src/core/category-fields/category-field-type.ts';
import { PrivacySettingAnswerType } from '../../../src/profile/model/privacy-setting-answer-type.ts';
import { inventPerson } from '../../community/invent-person.ts';
import { strangerWith } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { fieldIds } from '../category-fields/fields.ts';

/** Somebody from the college records who has not registered yet. */
export type Prepopulated = Person & { linkedInUrl: string };

const COUNT = 60;
// Far from the ids of members, so that both can be invented alike.
const FIRST_ID = 500_000;

const noWork = { [fieldIds.jobTitle]: [], [fieldIds.jobFunction]: [], [fieldIds.industry]: [] };

export const prepopulated: Prepopulated[] = Array.from({ length: COUNT }, (_, index) => {
  const person = inventPerson(FIRST_ID + index);
  return Object.assign(person, {
    // The college has lost contact with some of them.
    email: index % 5 === 4 ? '' : person.email.replace('@larkmoor.example', '@post.example'),
    photoUrl: '',
    linkedInUrl: index % 3 ? '' : `https://www.linkedin.example/in/${person.email.split('@')[0]}`,
    // They have not been asked yet about their work, what they offer and what others may see.
    companyId: null,
    work: [],
    answers: { ...person.answers, ...noWork },
    offerIds: [],
    privacy: person.privacy.map(() => PrivacySettingAnswerType.Hide),
  });
});

// One of the newcomers who come from outside providers is let in at once.
const aurelio = { firstName: 'Aurelio', lastName: 'Santoro', email: 'aurelio@post.example', userTypeIds: [1] };
prepopulated.push(Object.assign(strangerWith({ id: FIRST_ID + COUNT, ...aurelio }), { linkedInUrl: '' }));

/** By which fields a registration is recognised; the fields of one group have to match together. */
export const matchFields = [
  { id: 1, eCategoryFieldType: CategoryFieldType.EmailField, categoryFieldId: null, groupIndex: 0 },
  { id: 2, eCategoryFieldType: CategoryFieldType.FirstNameField, categoryFieldId: null, groupIndex: 1 },
  { id: 3, eCategoryFieldType: CategoryFieldType.LastNameField, categoryFieldId: null, groupIndex: 1 },
  { id: 4, eCategoryFieldType: CategoryFieldType.CustomField, categoryFieldId: 3, groupIndex: 1 },
];
