/*
 * Translates between a program as the back end knows it and the controls of its form. programForm
 * fills the controls, programForSave builds the request from their raw values, and both have to
 * agree on how a missing limit is written.
 */
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { dayOf } from '../../../core/dates/calendar-day';
import { dayjs } from '../../../core/dates/dayjs';
import { Guid } from '../../../core/helpers/guid';
import { fullName } from '../../../core/member/full-name';
import { saysTheSame } from '../../../core/saving/changes-over';
import type { AutocompleteOption } from '../../../shared/user-picker/autocomplete-option';
import { MentoringProgramSettingKey, type ProgramForEdit, type ProgramForSave } from '../../model/program';

export const NAME_LENGTH = 255;

/** Stands in the form for a program without a limit. */
export const UNLIMITED = 'unlimited';

export const limitChoices = ['1', '2', '3', '4', '5', UNLIMITED];
const USUAL_LIMIT = '3';

export type ProgramForm = ReturnType<typeof programForm>;

/** The form of a program, or of a new one. */
export function programForm(program: ProgramForEdit | null) {
  const owners: AutocompleteOption[] = (program?.ownerUsersBase ?? []).map((owner) => ({
    id: owner.id,
    value: fullName(owner),
    imageUrl: owner.photoUrl,
  }));
  // A stored program without this setting has no limit, while a new program starts with the usual
  // one.
  const limit = (key: MentoringProgramSettingKey) =>
    new FormControl(program ? (program.settings?.[key] ?? UNLIMITED) : USUAL_LIMIT, { nonNullable: true });
  return new FormGroup({
    name: new FormControl(program?.name ?? '', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/\S/), Validators.maxLength(NAME_LENGTH)],
    }),
    owners: new FormControl(owners, { nonNullable: true }),
    startDate: new FormControl(program?.startDate ? dayOf(program.startDate) : null),
    endDate: new FormControl(program?.endDate ? dayOf(program.endDate) : null),
    mentorLimit: limit(MentoringProgramSettingKey.MentorLimit),
    menteeLimit: limit(MentoringProgramSettingKey.MenteeLimit),
  });
}

/** Dates that nobody has touched go back as they came. */
export function programForSave(
  values: ReturnType<ProgramForm['getRawValue']>,
  program: ProgramForEdit | null,
): ProgramForSave {
  // Compares by day, so '2026-09-30T00:00:00' goes back with its time while its day is unchanged.
  // Another day is written as the local calendar day, such as '2026-12-01'; a Date put into JSON
  // would be a UTC instant, which east of Greenwich can fall on the day before.
  const day = (name: 'startDate' | 'endDate'): string | null => {
    const value = values[name];
    const before = program?.[name] ?? null;
    return value && !(before && saysTheSame(value, dayOf(before))) ? dayjs(value).format('YYYY-MM-DD') : before;
  };
  // Undoes what programForm did: the word for no limit is for the form alone, and the back end
  // gets null.
  const limit = (value: string): string | null => (value === UNLIMITED ? null : value);
  return {
    id: program?.id ?? Guid.emptyGuid(),
    name: values.name.trim(),
    startDate: day('startDate'),
    endDate: day('endDate'),
    ownerUserIds: values.owners.map(({ id }) => Number(id)),
    settings: { mentorLimit: limit(values.mentorLimit), menteeLimit: limit(values.menteeLimit) },
  };
}
