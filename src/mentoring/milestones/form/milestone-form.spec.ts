/*
 * Sends milestones through the form and back, and checks the record that comes out and when the
 * form counts as valid. Each test builds a form with English as the default language, reads it
 * with `getRawValue` and turns that into a record. Where the stored record is given to both ends,
 * its id, its hidden texts and the start of its period can be carried over.
 */
import { PeriodType } from '../../../core/dates/period-type';
import type { MilestoneForSave } from '../../model/milestone';
import { checkShownDate, milestoneForm, milestoneOf } from './milestone-form';

describe('the form of a milestone', () => {
  const [ENGLISH, FRENCH] = [1, 2];
  const start = { timeSpan: 'P3W', scheduleTimeSpanRelationType: 0 };
  const last = { timeSpan: 'P3W', scheduleTimeSpanRelationType: 1 };
  const onTheDay = { timeSpan: 'P0D', scheduleTimeSpanRelationType: 1 };
  const build = (stored?: MilestoneForSave) => milestoneForm([ENGLISH, FRENCH], ENGLISH, stored);

  afterEach(() => vi.unstubAllEnvs());

  // The first case has no notice although the form ticks `isNotified` for a milestone without a
  // day: `milestoneOf` drops the notice when there is no due date.
  it.each<[string, MilestoneForSave['dueDate'], MilestoneForSave['notifyDate']]>([
    ['without a day', null, null],
    ['some time after the start', { relativeDueDate: start, absoluteDueDate: null }, onTheDay],
    ['some time after the last milestone', { relativeDueDate: last, absoluteDueDate: null }, onTheDay],
    ['on a fixed day, without a notice', { relativeDueDate: null, absoluteDueDate: 'Tue Mar 05 2024' }, null],
  ])('gives back what it was given: %s', (_, dueDate, notifyDate) => {
    const stored: MilestoneForSave = {
      id: 'b6f0c1d2-3a4e-4f5b-8c6d-7e8f9a0b1c01',
      assignTo: 2,
      dueDate,
      notifyDate,
      translationsPerLanguageId: {
        [ENGLISH]: { title: 'Meet', description: '<p>Soon</p>' },
        [FRENCH]: { title: '', description: '' },
        // Hidden by now.
        9: { title: 'Cwrdd', description: '' },
      },
    };
    const form = build(stored);
    expect(form.valid).toBe(true);
    expect(milestoneOf(form.getRawValue(), stored)).toEqual(stored);
  });

  it('counts another period from the start, as it says', () => {
    // Holds just what the form reads, hence the cast. The span counted from the last milestone, so
    // a result with relation 0 shows that changing 3 weeks to 4 resets the start.
    const stored = { dueDate: { relativeDueDate: last }, translationsPerLanguageId: {} } as unknown as MilestoneForSave;
    const form = build(stored);
    form.controls.periodTime.setValue(4);
    expect(milestoneOf(form.getRawValue(), stored).dueDate?.relativeDueDate).toEqual({ ...start, timeSpan: 'P4W' });
  });

  it('keeps a day that comes with its zone', () => {
    // West of UTC, midnight UTC on 5 March is still the evening of 4 March, so reading the local
    // day straight from the timestamp would give Monday.
    vi.stubEnv('TZ', 'America/New_York');
    const dueDate = { absoluteDueDate: '2024-03-05T00:00:00Z' };
    const form = build({ dueDate, translationsPerLanguageId: {} } as unknown as MilestoneForSave);
    expect(milestoneOf(form.getRawValue()).dueDate?.absoluteDueDate).toBe('Tue Mar 05 2024');
  });

  it('asks only for the day or the time that is on show', () => {
    const form = build();
    const { texts, hasDueDate, isFixedDay, periodTime, periodType, assignTo } = form.controls;
    texts.controls[FRENCH]!.controls.title.setValue('Se rencontrer');
    expect(form.valid).toBe(false);
    texts.controls[ENGLISH]!.controls.title.setValue('Meet');
    expect(form.valid).toBe(true);

    hasDueDate.setValue(true);
    isFixedDay.setValue(true);
    // Setting the values does not switch the checks by itself; this call has to follow each change
    // of the two choices.
    checkShownDate(form);
    expect(form.controls.day.hasError('required')).toBe(true);

    isFixedDay.setValue(false);
    periodType.setValue(PeriodType.Weeks);
    checkShownDate(form);
    // One value per rule: missing, below 1, above `LONGEST_PERIOD`, not whole.
    const wrong = [null, 0, 31, 1.5].map((time) => {
      periodTime.setValue(time);
      return form.valid;
    });
    expect(wrong).toEqual([false, false, false, false]);
    periodTime.setValue(30);
    expect(milestoneOf(form.getRawValue())).toMatchObject({
      id: '00000000-0000-0000-0000-000000000000',
      assignTo: 3,
      dueDate: { relativeDueDate: { timeSpan: 'P30W', scheduleTimeSpanRelationType: 0 } },
      notifyDate: onTheDay,
    });

    // Nobody is chosen, which `Validators.min(1)` refuses.
    assignTo.setValue(0);
    expect(form.valid).toBe(false);
  });
});
