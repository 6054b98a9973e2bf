import { FormControl } from '@angular/forms';
import { newGroupForm, newGroupOf } from './new-group';

const none = {
  additionalSettingIds: [],
  categoryFieldItems: [],
  companyIds: [],
  locations: [],
  userIds: [],
  userTypeIds: [],
};

it.each([
  ['nothing', {}, null],
  ['somebody by name', { members: [{ id: 9, value: 'Ann' }] }, { ...none, userIds: [9] }],
  [
    'options of a field, and a place that was left empty',
    { filterCategories: { 12: [5, 7], 13: null }, location: [{}] },
    {
      ...none,
      categoryFieldItems: [
        { id: 5, categoryFieldId: 12 },
        { id: 7, categoryFieldId: 12 },
      ],
    },
  ],
  [
    'offers of every kind',
    { seekingMentoring: [4], offering_help: [1], offering_mentoring: [3], seeking_help: [2] },
    { ...none, additionalSettingIds: [1, 2, 3, 4] },
  ],
])('a new group lets in %s', (_, rules, groupFilters) => {
  const form = newGroupForm();
  [12, 13].forEach((id) =>
    form.controls.add_members.controls.filterCategories.addControl(String(id), new FormControl<number[]>([])),
  );
  form.controls.general_details.patchValue({ name: ' Rowing ', description: '<p>Boats</p>' });
  form.controls.add_members.patchValue(rules);
  expect(newGroupOf(form, true)).toEqual({
    id: 0,
    name: 'Rowing',
    website: null,
    description: '<p>Boats</p>',
    groupFilters,
  });
  expect(newGroupOf(form, false).groupSettings).toMatchObject({ groupType: 0, groupLabels: null });
});
