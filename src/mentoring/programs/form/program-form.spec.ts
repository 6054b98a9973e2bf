/*
 * Checks both directions of the program form: a stored program that is turned into controls and
 * back, and a new one with its defaults and its rules for the name.
 */
import { type ProgramForEdit } from '../../model/program';
import { programForm, programForSave, UNLIMITED } from './program-form';

/**
 * One date is a bare day and the other carries a time, so the test shows that each goes back in
 * its own shape. The null limit has to survive the way through UNLIMITED.
 */
const program: ProgramForEdit = {
  id: '3f1c9a52-7d4e-4b1a-9c60-5d2e8f7a1b01',
  name: 'Back to work',
  startDate: '2026-03-01',
  endDate: '2026-09-30T00:00:00',
  ownerUsersBase: [{ id: 4, firstName: 'Amara', lastName: 'Lindqvist' }],
  settings: { mentorLimit: '2', menteeLimit: null },
};

describe('The form of a program', () => {
  it('sends back what nobody has touched, and picked days as days', () => {
    const form = programForm(program);
    expect(form.value.menteeLimit).toBe(UNLIMITED);
    expect(programForSave(form.getRawValue(), program)).toEqual({
      id: program.id,
      name: program.name,
      startDate: '2026-03-01',
      endDate: '2026-09-30T00:00:00',
      ownerUserIds: [4],
      settings: program.settings,
    });

    // Months count from 0 in a Date, so 11 is December.
    form.controls.endDate.setValue(new Date(2026, 11, 1));
    expect(programForSave(form.getRawValue(), program)).toMatchObject({
      startDate: '2026-03-01',
      endDate: '2026-12-01',
    });
  });

  it('starts a new program with limits, and wants a name', () => {
    const form = programForm(null);
    expect(programForSave(form.getRawValue(), null)).toMatchObject({
      id: '00000000-0000-0000-0000-000000000000',
      startDate: null,
      ownerUserIds: [],
      settings: { mentorLimit: '3', menteeLimit: '3' },
    });
    // Two blanks get past Validators.required; the pattern is what refuses them.
    form.controls.name.setValue('  ');
    expect(form.valid).toBe(false);
    form.controls.name.setValue('x'.repeat(255));
    expect(form.valid).toBe(true);
  });
});
