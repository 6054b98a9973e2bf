/*
 * Turns a stored milestone into a typed form and the form's values back into a record to save.
 * `milestoneForm` fills the fields, with defaults for a new milestone, and `checkShownDate` then
 * enables just the date field in use. It has to run again whenever `hasDueDate` or `isFixedDay`
 * changes, because nothing here listens for that. On the way back `milestoneOf` needs the raw
 * values and the same stored record, from which it takes what the form does not show.
 */
import { FormControl, FormGroup, FormRecord, type ValidatorFn, Validators } from '@angular/forms';
import { DateHelper } from '../../../core/dates/date-helper';
import { PeriodType } from '../../../core/dates/period-type';
import { ZnValidators } from '../../../core/validators/zn-validators';
import { MentoringRoleEnum } from '../../model/mentoring-role';
import { type MilestoneForSave, type MilestoneTexts, ScheduleTimeSpanRelationType } from '../../model/milestone';
import { dueDay } from '../due-day';

export const textLimits = { title: 100, description: 500 };

/** Of the time after the start, in any unit. */
export const LONGEST_PERIOD = 30;

const EMPTY_GUID = '00000000-0000-0000-0000-000000000000';
/**
 * Lets null pass, so that a missing number is reported by `Validators.required` alone; 1.5 gives
 * `{ whole: true }`.
 */
const wholeNumber: ValidatorFn = ({ value }) => (value === null || Number.isInteger(value) ? null : { whole: true });

/**
 * With `nonNullable` a reset goes back to the first value instead of null, so the type of the
 * value stays `T`.
 */
const field = <T>(value: T, ...validators: ValidatorFn[]) => new FormControl(value, { nonNullable: true, validators });

const textsOf = (texts: MilestoneTexts | undefined, isDefault: boolean) =>
  new FormGroup({
    title: field(
      texts?.title ?? '',
      Validators.maxLength(textLimits.title),
      ...(isDefault ? [Validators.required] : []),
    ),
    description: field(texts?.description ?? '', ZnValidators.isActualLengthValid(textLimits.description)),
  });

/** The fields of a milestone. The title is needed in the platform's default language. */
export function milestoneForm(
  languageIds: readonly number[],
  defaultLanguageId: number,
  stored?: MilestoneForSave | null,
) {
  const dueDate = stored?.dueDate;
  const day = dueDate?.absoluteDueDate;
  // Undefined for a new milestone, one without a due date or one on a fixed day; the fields below
  // then fall back to 1 and days.
  const period = DateHelper.getPeriodTimeAndType(dueDate?.relativeDueDate?.timeSpan);
  // Without a stored record `assignTo` starts at 1 + 2 = 3, which is both roles. `isNotified`
  // starts ticked when there is no due date yet; otherwise it follows the stored notice.
  const form = new FormGroup({
    texts: new FormRecord<ReturnType<typeof textsOf>>(
      Object.fromEntries(
        languageIds.map((id) => [id, textsOf(stored?.translationsPerLanguageId[id], id === defaultLanguageId)]),
      ),
    ),
    assignTo: field(stored?.assignTo ?? MentoringRoleEnum.Mentor + MentoringRoleEnum.Mentee, Validators.min(1)),
    hasDueDate: field(Boolean(dueDate)),
    isFixedDay: field(Boolean(day)),
    day: field(day ? dueDay(day) : null, Validators.required),
    periodTime: field<number | null>(
      period?.periodTime ?? 1,
      Validators.required,
      Validators.min(1),
      Validators.max(LONGEST_PERIOD),
      wholeNumber,
    ),
    periodType: field(period?.periodType ?? PeriodType.Days),
    isNotified: field(
      !dueDate || stored?.notifyDate?.scheduleTimeSpanRelationType === ScheduleTimeSpanRelationType.FromCurrentInstance,
    ),
  });
  // Controls start enabled, so without this call an empty `day` would make a form without a due
  // date invalid.
  checkShownDate(form);
  return form;
}

export type MilestoneForm = ReturnType<typeof milestoneForm>;

/** Only the date that is asked for can be missing. */
export function checkShownDate({ controls: { hasDueDate, isFixedDay, day, periodTime } }: MilestoneForm): void {
  // Angular leaves disabled controls out of the validity of their group, yet they keep their
  // value, so switching back and forth loses no input.
  const setChecked = (control: typeof day | typeof periodTime, isChecked: boolean): void =>
    isChecked ? control.enable() : control.disable();
  // At most one of the two is enabled, and neither while `hasDueDate` is off.
  setChecked(day, hasDueDate.value && isFixedDay.value);
  setChecked(periodTime, hasDueDate.value && !isFixedDay.value);
}

/** What the period counts from: an unchanged one from what it did before, any other from the start. */
export function countsFrom(
  { periodTime, periodType }: Pick<ReturnType<MilestoneForm['getRawValue']>, 'periodTime' | 'periodType'>,
  stored?: MilestoneForSave | null,
): ScheduleTimeSpanRelationType {
  // With a stored "P3W" that counts from the last milestone, 3 weeks in the form keep that start,
  // while 4 weeks give "P4W" and count from the start of the relationship. Without a stored span
  // nothing matches, so the result is `AfterInitial`.
  const before = stored?.dueDate?.relativeDueDate;
  return before?.timeSpan === DateHelper.getTimeSpan({ periodTime: periodTime!, periodType })
    ? before.scheduleTimeSpanRelationType
    : ScheduleTimeSpanRelationType.AfterInitial;
}

/** What the form says. Texts in languages that it does not show stay as they are. */
export function milestoneOf(
  values: ReturnType<MilestoneForm['getRawValue']>,
  stored?: MilestoneForSave | null,
): MilestoneForSave {
  // Has to come from `getRawValue()`: the plain `value` of the form lacks the disabled controls.
  const { texts, assignTo, hasDueDate, isFixedDay, day, periodTime, periodType, isNotified } = values;
  const span = (timeSpan: string, scheduleTimeSpanRelationType: ScheduleTimeSpanRelationType) => ({
    timeSpan,
    scheduleTimeSpanRelationType,
  });
  // A function, so that the span is built just for a relative date. `periodTime` must not be null
  // by then, which the validators ensure in a valid form.
  const period = (): string => DateHelper.getTimeSpan({ periodTime: periodTime!, periodType });
  // The texts of the form are spread last and so win over stored ones in the same language. The
  // day is written in local time and without a clock time, as in "Tue Mar 05 2024". Of the two
  // dates the unused one is set to null, and a ticked notice counts only together with a due date.
  return {
    id: stored?.id ?? EMPTY_GUID,
    translationsPerLanguageId: { ...stored?.translationsPerLanguageId, ...texts },
    assignTo,
    dueDate: hasDueDate
      ? {
          absoluteDueDate: isFixedDay ? day!.toDateString() : null,
          relativeDueDate: isFixedDay ? null : span(period(), countsFrom(values, stored)),
        }
      : null,
    notifyDate: hasDueDate && isNotified ? span('P0D', ScheduleTimeSpanRelationType.FromCurrentInstance) : null,
  };
}
