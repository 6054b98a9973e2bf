/*
 * Checks that stored rules survive the way into the form and back, that administrators are
 * required depending on what was stored, and that places are matched by address when changes are
 * merged.
 */
import { changesOver } from '../../../core/saving/changes-over';
import { UserOptionType } from '../../../core/settings/user-option-type';
import { groupFiltersOf } from '../../form/group-filters';
import { keyOfEntry, membersFormOf } from './members-form';

/**
 * Setting 9 is missing from the options below and so gets lost on the way, and category 7 stands
 * on both sides of category 9.
 */
const stored = {
  additionalSettingIds: [4, 9],
  categoryFieldItems: [
    { id: 31, categoryFieldId: 7 },
    { id: 40, categoryFieldId: 9 },
    { id: 32, categoryFieldId: 7 },
  ],
  companyIds: [3],
  locations: [{ formattedAddress: 'Oslo' }, { formattedAddress: 'Lima' }],
  userTypeIds: [1],
};
const options = [{ id: 4, type: UserOptionType.MentoringSeeking }];

it('gives the stored rules back as they were, but for options that nobody can choose any more', () => {
  const form = membersFormOf({ filters: stored, options, admins: [{ id: 5, firstName: 'Ann', lastName: null }] });
  const { categoryFieldItems, ...others } = groupFiltersOf(form.controls.rules.getRawValue());
  expect(others).toEqual({
    additionalSettingIds: [4],
    companyIds: [3],
    locations: stored.locations,
    userIds: [],
    userTypeIds: [1],
  });
  // The form keeps 31 and 32 together under category 7, so the order need not be the stored one
  // and is left out of the comparison.
  expect(categoryFieldItems).toHaveLength(3);
  expect(categoryFieldItems).toEqual(expect.arrayContaining(stored.categoryFieldItems));
  expect(form.value.groupAdmins).toEqual([{ id: 5, value: 'Ann' }]);
  expect(form.dirty).toBe(false);
});

it('offers a place to start with, and asks for an administrator where there was one', () => {
  const form = membersFormOf({ filters: null, options, admins: [] });
  expect(form.controls.rules.controls.location).toHaveLength(1);
  expect(form.valid).toBe(true);
  const { groupAdmins } = membersFormOf({ filters: null, options, admins: [{ id: 5, firstName: 'Ann' }] }).controls;
  // The field is required because administrator 5 was stored; the form above had none and is valid
  // while empty.
  groupAdmins.setValue([]);
  expect(groupAdmins.valid).toBe(false);
});

it('knows a place again that has got another number', () => {
  const rules = (...locations: object[]) => ({ locations, companyIds: [3] });
  const [oslo, lima] = [{ formattedAddress: 'Oslo' }, { formattedAddress: 'Lima' }];
  const stored = rules({ ...oslo, id: 7 }, { ...lima, id: 8 });
  // Oslo is 7 in one list and 1 in the other, yet its removal is recognised; Lima, which the
  // editor never saw, stays with number 8.
  expect(changesOver(stored, rules({ ...oslo, id: 1 }), rules(), keyOfEntry)).toEqual(rules({ ...lima, id: 8 }));
});
