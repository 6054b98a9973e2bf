/*
 * Runs the form rules on bare controls and groups, without a component. Rules for a single value
 * share one table of accepted and refused values. The two group rules are driven step by step,
 * because they put errors on child controls as well as returning one for the group. Each step
 * changes one control and reads the errors again, so it builds on the state the steps before it
 * left.
 */
import { FormControl, FormGroup } from '@angular/forms';
import { ZnValidators } from './zn-validators';

describe('ZnValidators', () => {
  // Passwords show both limits: `abcdefG1` has eight characters of three kinds, while `abcdG1!`
  // has four kinds but only seven characters.
  it.each([
    ['znEmail', ['', 'ann@oakwood.edu', 'ann b@c@oakwood.edu', 'ann@[999.1.1.1]'], ['ann@oakwood', 'a@b.c', 'a@b.co ']],
    [
      'znPassword',
      ['', 'abcdefG1', 'ABCDEF1!', 'aB1!aB1!'],
      ['abcdefg1', 'abcdG1!', 'abcdefG1 ', 'abcdef-G1', 'ébcdefG1'],
    ],
    ['znSpaces', ['', ' a ', '\t'], ['   ']],
    [
      'znUrl',
      ['', 'oakwood.io', 'www.oakwood.edu', 'https://a.b-c.edu:80/x?y=1'],
      ['HTTP://oakwood.edu', 'oak..edu', 'oakwood.edu?x=1', 'oakwood.abcdefghijklm', 'oak_wood.edu'],
    ],
    ['znLocation', ['', null, { formattedAddress: '' }, { city: 'Oslo' }], ['Oslo', {}]],
  ] as const)('%s takes and refuses values', (rule, valid, invalid) => {
    const isValid = (value: unknown) => ZnValidators[rule](new FormControl(value as string)) === null;
    // Comparing the misjudged values with an empty list makes a failure print exactly those
    // values.
    expect(valid.filter((value) => !isValid(value))).toEqual([]);
    expect(invalid.filter(isValid)).toEqual([]);
  });

  it('compares dates by day, and by time once both times are given', () => {
    // The end date has a rule of its own that fails on every run. Its `other` error shows whether
    // setting and clearing the range error leaves foreign errors in place.
    const group = new FormGroup(
      {
        startDate: new FormControl<Date | null>(null),
        endDate: new FormControl<Date | null>(new Date(2024, 2, 9, 8), () => ({ other: true })),
        startTime: new FormControl('09:00'),
        endTime: new FormControl(''),
      },
      ZnValidators.znDateRangeFn('startDate', 'endDate', 'startTime', 'endTime'),
    );
    const { startDate, endDate, endTime } = group.controls;
    const errors = () => [group.errors, startDate.errors, endDate.errors].map((map) => Object.keys(map ?? {}));
    expect(errors()).toEqual([['znDateRange'], ['znDateRangeStartDateRequired'], ['other']]);
    startDate.setValue(new Date(2024, 2, 10));
    expect(errors()).toEqual([['znDateRange'], [], ['other', 'znDateRangeEndDateOlder']]);
    // The start is now twelve hours after the end but on the same day. The end time is still
    // empty, so both times are ignored and the range is accepted.
    startDate.setValue(new Date(2024, 2, 9, 20));
    expect(errors()).toEqual([[], [], ['other']]);
    endTime.setValue('08:30');
    expect(errors()).toEqual([['znDateRange'], [], ['other', 'znDateRangeEndDateOlder']]);
    // Equal moments pass, as only a start later than the end is refused.
    endTime.setValue('09:00');
    expect(errors()).toEqual([[], [], ['other']]);
  });

  it('wants the same password twice', () => {
    const group = new FormGroup(
      { password: new FormControl(''), confirmPassword: new FormControl('Secret12') },
      ZnValidators.znPasswordMatchFn(),
    );
    const { password, confirmPassword } = group.controls;
    expect(password.hasError('znPasswordMatchPasswordRequired')).toBe(true);
    password.setValue('secret12');
    expect([password.errors, confirmPassword.hasError('znPasswordMatchConfirmPasswordNoMatch')]).toEqual([null, true]);
    // One capital letter was the whole difference, so the comparison is case-sensitive.
    password.setValue('Secret12');
    expect([group.valid, confirmPassword.errors]).toEqual([true, null]);
  });

  it('counts what markup shows', () => {
    // The three are `a`, the decoded `&` and the emoji, which counts once although it takes two
    // UTF-16 units.
    expect(ZnValidators.getActualLength('<p>a&amp;</p>\r\n<p>😀</p>')).toBe(3);
    expect(ZnValidators.isActualLengthValid(3)(new FormControl('<b>abc</b>'))).toBeNull();
  });
});
