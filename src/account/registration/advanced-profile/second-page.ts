import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import type { EducationField } from '../../../shared/education/education-field';
import type { LocationRecord } from '../../../shared/location/location-record';

/** A free text, a chosen item, or several of them. */
export type Answer = string | number | number[] | null;

interface SecondPageForm {
  companyIds: number[];
  location: LocationRecord;
  phone: string;
  filterCategories: Record<string, Answer>;
  otherEducations: Record<string, Answer>[];
}

/** The record of the second step: texts and chosen items apart, those of each education with its number. */
export function secondPage(
  form: SecondPageForm,
  customCompanyName: string,
  fields: readonly EducationField[],
): Record<string, unknown> {
  const answers = [
    ...answersOf(form.filterCategories, 0),
    ...form.otherEducations.flatMap((education, index) => answersOf(education, index)),
  ];
  const jobTitleId = fields.find((field) => field.eCategoryFieldType === CategoryFieldType.JobTitleField)?.id;
  const isJobTitle = ({ categoryFieldId }: FieldAnswer) => Number(categoryFieldId) === jobTitleId;
  const [companyId] = form.companyIds;
  return {
    phoneNumber: form.phone,
    homeAddress: Object.keys(form.location).length > 0 ? { formattedAddress: '', ...form.location } : '',
    userCategoryFieldFreeTexts: [
      ...answers.filter(isJobTitle).map(({ answer }) => ({ categoryFieldId: jobTitleId, freeText: answer ?? '' })),
      ...answers
        .filter((entry) => !isJobTitle(entry) && typeof entry.answer === 'string')
        .map(({ categoryFieldId, answer, groupIndex }) => ({ categoryFieldId, freeText: answer, groupIndex })),
    ],
    userCategoryFieldItems: answers
      .filter((entry) => !isJobTitle(entry) && typeof entry.answer !== 'string')
      .flatMap(({ answer, groupIndex }) =>
        [answer ?? []].flat().map((categoryFieldItemId) => ({ categoryFieldItemId, groupIndex })),
      ),
    company: companyId || customCompanyName ? { key: companyId ?? 0, value: customCompanyName } : {},
  };
}

interface FieldAnswer {
  categoryFieldId: string;
  answer: Answer;
  groupIndex: number;
}

function answersOf(group: Record<string, Answer>, groupIndex: number): FieldAnswer[] {
  return Object.entries(group).map(([categoryFieldId, answer]) => ({ categoryFieldId, answer, groupIndex }));
}
