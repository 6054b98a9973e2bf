import { CategoryFieldType } from '../../../core/category-fields/category-field-type';
import type { EducationField } from '../../../shared/education/education-field';
import { secondPage } from './second-page';

const fields = [{ id: 15, eCategoryFieldType: CategoryFieldType.JobTitleField }] as EducationField[];
const form = { companyIds: [], location: {}, phone: '', filterCategories: {}, otherEducations: [] };

describe('secondPage', () => {
  it('tells texts, items and the job title apart, and keeps the number of each education', () => {
    const page = secondPage(
      {
        ...form,
        filterCategories: { 8: 'Sleep more', 13: [4, 5], 15: 'Diver' },
        otherEducations: [{ 5: 7 }, { 4: 'Lund' }],
      },
      '',
      fields,
    );
    expect(page).toMatchObject({
      userCategoryFieldFreeTexts: [
        { categoryFieldId: 15, freeText: 'Diver' },
        { categoryFieldId: '8', freeText: 'Sleep more', groupIndex: 0 },
        { categoryFieldId: '4', freeText: 'Lund', groupIndex: 1 },
      ],
      userCategoryFieldItems: [
        { categoryFieldItemId: 4, groupIndex: 0 },
        { categoryFieldItemId: 5, groupIndex: 0 },
        { categoryFieldItemId: 7, groupIndex: 0 },
      ],
    });
  });

  it.each([
    ['no company', [], '', {}],
    ['a known company', [12], '', { key: 12, value: '' }],
    ['a typed name', [0], 'Own Ltd', { key: 0, value: 'Own Ltd' }],
  ])('sends %s', (_, companyIds, name, company) =>
    expect(secondPage({ ...form, companyIds }, name, fields)['company']).toEqual(company),
  );

  it.each([
    ['no place', {}, ''],
    ['a place without a formatted address', { city: 'Lund' }, { city: 'Lund', formattedAddress: '' }],
  ])('sends %s', (_, location, homeAddress) =>
    expect(secondPage({ ...form, location }, '', fields)['homeAddress']).toEqual(homeAddress),
  );
});
