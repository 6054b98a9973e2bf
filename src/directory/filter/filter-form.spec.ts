/*
 * Checks that showFilter and criteriaOf undo each other: a filter written into the form reads back
 * equal, and none of it reaches the subscribers of valueChanges.
 */
import { everybody } from '../model/directory-filter';
import type { FilterInputs } from '../model/filter-inputs';
import { criteriaOf, filterForm, showFilter } from './filter-form';

it('shows a search that began elsewhere, and looks for the same again', () => {
  const field = (categoryFieldId: number) => ({ categoryFieldId }) as FilterInputs['categoryFields'][number];
  const offers = (...ids: number[]) => ids.map((id) => ({ id, translationKey: '' }));
  const inputs: FilterInputs = {
    userTypes: [],
    displayFilters: { company: true, location: true },
    categoryFields: [field(5), field(7)],
    additionalSettings: {
      willingToHelpOffering: offers(1, 2),
      willingToHelpSeeking: [],
      mentoringOffering: offers(31),
      mentoringSeeking: [],
    },
  };
  const form = filterForm(inputs);
  // Offers 2 and 31 belong to different lists of the form, and criteriaOf joins them again in the
  // order of those lists. Attribute 7 has nothing chosen and so leaves no item.
  const wanted = {
    firstName: 'Noor',
    lastName: '',
    userTypeIds: [3],
    companyIds: [9],
    locations: [{ formattedAddress: 'Oslo', lat: 60, lng: 11 }],
    additionalSettingIds: [2, 31],
    CategoryFieldItems: [
      { categoryFieldId: 5, id: 50 },
      { categoryFieldId: 5, id: 51 },
    ],
  };
  const told = vi.fn();
  form.valueChanges.subscribe(told);
  showFilter(form, { ...everybody, ...wanted }, inputs);
  expect(criteriaOf(form)).toEqual(wanted);

  // Showing an empty search over a full one has to clear every field.
  showFilter(form, everybody, inputs);
  expect(form.controls.locations.length).toBe(1);
  expect(criteriaOf(form)).toMatchObject({ firstName: '', locations: [], additionalSettingIds: [] });
  expect(told).not.toHaveBeenCalled();
});
