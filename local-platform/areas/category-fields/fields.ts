import { CategoryFieldSectionType as Section } from '../../../src/core/category-fields/category-field-section-type.ts';
import { CategoryFieldType as Type } from '../../../src/core/category-fields/category-field-type.ts';
import type {
  CategoryField,
  CategoryFieldItem,
  CategoryFieldItemTranslation,
  CategoryFieldTranslation,
  CategoryFieldUserType,
} from '../../../src/core/category-fields/category-field.ts';
import { FieldControlType as Control } from '../../../src/core/category-fields/field-control-type.ts';
import type { CategoryFieldValue } from '../../../src/profile/model/user-profile.ts';
import { degrees, faculties, industries, interests, jobFunctions } from '../../community/work.ts';
import { text } from '../../server/texts/all-texts.ts';
import { ENGLISH, FRENCH, HEBREW, languages } from '../platform-settings/languages.ts';

interface Definition {
  type?: Type;
  control?: Control;
  /** Built-in fields are named by a text of the platform, the others by their own labels. */
  textKey?: string;
  label?: string;
  hebrew?: string;
  french?: string;
  items?: readonly string[];
  isMandatory?: boolean;
  /** Asked when people register; the profile asks for all fields. */
  isInRegistration?: boolean;
}

const years = Array.from({ length: 70 }, (_, index) => String(new Date().getFullYear() + 5 - index));

/** Fields that features ask for by number; the client, too, knows industry and job function by theirs. */
export const fieldIds = {
  degree: 1,
  subject: 2,
  graduationYear: 3,
  otherUniversity: 4,
  fieldOfStudy: 5,
  interests: 6,
  languages: 7,
  question: 8,
  pronouns: 10,
  industry: 13,
  jobTitle: 15,
  jobFunction: 16,
} as const;

const definitions: Record<number, [Section, Definition]> = {
  1: [
    Section.MajorFieldsSection,
    {
      label: 'Degree',
      hebrew: 'תואר',
      french: 'Diplôme',
      control: Control.SingleSelectControl,
      items: degrees,
      isMandatory: true,
      isInRegistration: true,
    },
  ],
  2: [
    Section.MajorFieldsSection,
    {
      label: 'Subject',
      hebrew: 'תחום לימודים',
      french: 'Matière',
      control: Control.MultiSelectControl,
      items: faculties,
      isMandatory: true,
      isInRegistration: true,
    },
  ],
  3: [
    Section.MajorFieldsSection,
    {
      label: 'Year of graduation',
      hebrew: 'שנת סיום',
      french: 'Année de sortie',
      control: Control.SingleSelectControl,
      items: years,
      isMandatory: true,
      isInRegistration: true,
    },
  ],
  4: [
    Section.EducationFieldsSection,
    { label: 'Other university', hebrew: 'אוניברסיטה אחרת', french: 'Autre université', isInRegistration: true },
  ],
  5: [
    Section.EducationFieldsSection,
    {
      label: 'Field of study',
      hebrew: 'תחום',
      french: 'Domaine d’études',
      control: Control.SingleSelectControl,
      items: faculties,
      isInRegistration: true,
    },
  ],
  6: [
    Section.OtherFieldsSection,
    {
      label: 'Interests',
      hebrew: 'תחומי עניין',
      french: 'Centres d’intérêt',
      control: Control.MultiSelectControl,
      items: interests,
      isInRegistration: true,
    },
  ],
  7: [
    Section.OtherFieldsSection,
    {
      label: 'Languages',
      hebrew: 'שפות',
      french: 'Langues',
      control: Control.MultiSelectControl,
      items:
        'Arabic, English, French, German, Hebrew, Hindi, Japanese, Mandarin, Polish, Portuguese, Spanish, Yoruba'.split(
          ', ',
        ),
    },
  ],
  8: [
    Section.QuestionFieldsSection,
    {
      label: 'What would you tell yourself at eighteen?',
      hebrew: 'מה היית אומר/ת לעצמך בגיל שמונה־עשרה?',
      french: 'Que diriez-vous à vos dix-huit ans ?',
      isInRegistration: true,
    },
  ],
  10: [
    Section.PersonalFieldsSection,
    {
      type: Type.PronounsField,
      label: 'Pronouns',
      hebrew: 'לשון פנייה',
      french: 'Pronoms',
      control: Control.SingleSelectControl,
      items: ['she/her', 'he/him', 'they/them'],
      isInRegistration: true,
    },
  ],
  11: [
    Section.PersonalFieldsSection,
    {
      type: Type.MaidenNameField,
      textKey: 'maidenName',
      isInRegistration: true,
    },
  ],
  12: [
    Section.PersonalFieldsSection,
    {
      type: Type.DateOfBirthField,
      textKey: 'dateOfBirth',
      control: Control.CalendarControl,
      isInRegistration: true,
    },
  ],
  13: [
    Section.ProfessionalFieldsSection,
    {
      type: Type.IndustryField,
      textKey: 'industry',
      control: Control.MultiSelectControl,
      items: industries,
      isInRegistration: true,
    },
  ],
  14: [
    Section.ProfessionalFieldsSection,
    {
      type: Type.CompanyField,
      textKey: 'company',
      control: Control.ComboBoxControl,
      isInRegistration: true,
    },
  ],
  15: [Section.ProfessionalFieldsSection, { type: Type.JobTitleField, textKey: 'jobTitle', isInRegistration: true }],
  16: [
    Section.ProfessionalFieldsSection,
    {
      type: Type.JobFunctionField,
      textKey: 'jobFunction',
      control: Control.SingleSelectControl,
      items: jobFunctions,
      isInRegistration: true,
    },
  ],
  17: [
    Section.PersonalFieldsSection,
    {
      type: Type.LocationField,
      textKey: 'location',
      control: Control.GoogleMapsControl,
      isMandatory: true,
      isInRegistration: true,
    },
  ],
  18: [Section.PersonalFieldsSection, { type: Type.PhoneField, textKey: 'phone', isInRegistration: true }],
  19: [Section.PersonalFieldsSection, { type: Type.UniqueIdField, textKey: 'uniqueId' }],
};

export type FieldRow = Omit<
  CategoryField,
  'categoryFieldItems' | 'categoryFieldUserTypes' | 'categoryFieldTranslations'
>;

export const fieldRows: FieldRow[] = [];
export const fieldLabels: CategoryFieldTranslation[] = [];
export const fieldUserTypes: CategoryFieldUserType[] = [];
export const items: CategoryFieldItem[] = [];
export const itemLabels: CategoryFieldItemTranslation[] = [];
/** Ids of options that are gone stay unused: somebody may have chosen them. */
let lastItemId = 0;

for (const [key, [section, definition]] of Object.entries(definitions)) {
  const id = Number(key);
  fieldRows.push({
    id,
    eCategoryFieldType: definition.type ?? Type.CustomField,
    eCategoryFieldSectionType: section,
    eFieldControlType: definition.control ?? Control.FreeTextControl,
    order: fieldRows.filter((field) => field.eCategoryFieldSectionType === section).length + 1,
    isDefinesClass: id === 3,
    showAlphabetically: id !== 3,
  });
  const { textKey, label = '', hebrew = label, french = label } = definition;
  if (textKey) {
    languages.forEach(({ sharedLanguageId }) => addText(id, sharedLanguageId, textKey));
  } else {
    addLabel(id, ENGLISH, label);
    addLabel(id, HEBREW, hebrew);
    addLabel(id, FRENCH, french);
  }
  for (let userTypeId = 1; userTypeId <= 10; userTypeId++) {
    fieldUserTypes.push({
      id: fieldUserTypes.length + 1,
      userTypeId,
      categoryFieldId: id,
      // Parents and friends of the college have no degree from here.
      isMandatory: Boolean(definition.isMandatory) && userTypeId < 3,
      isInRegistration:
        Boolean(definition.isInRegistration) && (section !== Section.MajorFieldsSection || userTypeId < 5),
      isInProfile: true,
    });
  }
  definition.items?.forEach((title) => addItem(id, title));
}

function addLabel(categoryFieldId: number, sharedLanguageId: number, value: string): void {
  fieldLabels.push({ id: fieldLabels.length + 1, categoryFieldId, sharedLanguageId, value });
}

/** A label that says what the platform's text says now. */
function addText(categoryFieldId: number, sharedLanguageId: number, key: string): void {
  fieldLabels.push({
    id: fieldLabels.length + 1,
    categoryFieldId,
    sharedLanguageId,
    get value() {
      return text(key, sharedLanguageId);
    },
  });
}

export function addItem(categoryFieldId: number, title: string): CategoryFieldItem {
  const id = ++lastItemId;
  const item = { id, categoryFieldId };
  items.push(item);
  itemLabels.push({ id: itemLabels.length + 1, categoryFieldItemId: id, sharedLanguageId: ENGLISH, value: title });
  return item;
}

/** The label in the language asked for, or else the platform's own. */
export function labelIn<T extends { sharedLanguageId: number; value: string }>(
  labels: readonly T[],
  languageId: number,
): T | undefined {
  return (
    labels.find(({ sharedLanguageId }) => sharedLanguageId === languageId) ??
    labels.find(({ sharedLanguageId }) => sharedLanguageId === ENGLISH)
  );
}

/** How a field is called. */
export const fieldTitle = (fieldId: number, languageId: number): string =>
  labelIn(
    fieldLabels.filter(({ categoryFieldId }) => categoryFieldId === fieldId),
    languageId,
  )?.value ?? '';

/** Fields with a text of the platform in place of labels of their own. */
export const isBuiltIn = ({ eCategoryFieldType }: Pick<FieldRow, 'eCategoryFieldType'>): boolean =>
  Object.values(definitions).some(([, { type, textKey }]) => textKey && type === eCategoryFieldType);

export const itemsOf = (fieldId: number): CategoryFieldItem[] =>
  items.filter(({ categoryFieldId }) => categoryFieldId === fieldId);

export function titleOf(itemId: number, languageId = ENGLISH): string {
  return (
    labelIn(
      itemLabels.filter(({ categoryFieldItemId }) => categoryFieldItemId === itemId),
      languageId,
    )?.value ?? ''
  );
}

export const itemIdNamed = (fieldId: number, title: string): number | null =>
  itemsOf(fieldId).find(({ id }) => titleOf(id) === title)?.id ?? null;

/** Kinds of fields whose value is a detail of the member's record, not one of the answers. */
export const detailTypes: ReadonlySet<Type> = new Set([
  Type.MaidenNameField,
  Type.CompanyField,
  Type.LocationField,
  Type.PhoneField,
  Type.DateOfBirthField,
  Type.UniqueIdField,
]);

/** What members answered, by field id: what profiles show and filters of people compare. */
export type Answers = Readonly<Record<number, readonly CategoryFieldValue[]>>;

/** Options are told by their present title, and by the one that was saved once they are gone. */
export const textOf = ({ categoryFieldItemId, value }: CategoryFieldValue, languageId?: number): string =>
  (categoryFieldItemId && titleOf(categoryFieldItemId, languageId)) || value;

export const textsIn = (answers: Answers, fieldId: number): string[] =>
  (answers[fieldId] ?? []).map((value) => textOf(value));

export const itemIdsIn = (answers: Answers, fieldId: number): number[] =>
  (answers[fieldId] ?? []).flatMap(({ categoryFieldItemId }) => categoryFieldItemId ?? []);

/** Whether a field is asked of members with these affiliations, at registration or in the profile. */
export const isAsked = (
  fieldId: number,
  userTypeIds: readonly number[],
  where: 'isInRegistration' | 'isInProfile' | 'isMandatory',
): boolean =>
  fieldUserTypes.some(
    (link) => link.categoryFieldId === fieldId && link[where] && userTypeIds.includes(link.userTypeId),
  );
