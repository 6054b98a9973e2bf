import { FormControl, FormGroup, Validators } from '@angular/forms';
import { dayjs } from '../../../core/dates/dayjs';
import { Guid } from '../../../core/helpers/guid';
import { fullName } from '../../../core/member/full-name';
import { changesOver } from '../../../core/saving/changes-over';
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
  const limit = (key: MentoringProgramSettingKey) =>
    new FormControl(program ? (program.settings[key] ?? UNLIMITED) : USUAL_LIMIT, { nonNullable: true });
  return new FormGroup({
    name: new FormControl(program?.name ?? '', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/\S/), Validators.maxLength(NAME_LENGTH)],
    }),
    owners: new FormControl(owners, { nonNullable: true }),
    startDate: new FormControl(dayOf(program?.startDate)),
    endDate: new FormControl(dayOf(program?.endDate)),
    mentorLimit: limit(MentoringProgramSettingKey.MentorLimit),
    menteeLimit: limit(MentoringProgramSettingKey.MenteeLimit),
  });
}

/** Dates that nobody has touched go back as they came. */
export function programForSave({ controls }: ProgramForm, program: ProgramForEdit | null): ProgramForSave {
  const day = (name: 'startDate' | 'endDate'): string | null => {
    const { value, dirty } = controls[name];
    return dirty && value ? dayjs(value).format('YYYY-MM-DD') : (program?.[name] ?? null);
  };
  const limit = ({ value }: FormControl<string>): string | null => (value === UNLIMITED ? null : value);
  return {
    id: program?.id ?? Guid.emptyGuid(),
    name: controls.name.value.trim(),
    startDate: day('startDate'),
    endDate: day('endDate'),
    ownerUserIds: controls.owners.value.map(({ id }) => Number(id)),
    settings: { mentorLimit: limit(controls.mentorLimit), menteeLimit: limit(controls.menteeLimit) },
  };
}

/** A date without a time is a day here, wherever that is. */
const dayOf = (date: string | null | undefined): Date | null => (date ? dayjs(date).toDate() : null);

/** Others change the same program: only what was changed here is put into what is stored by now. */
export function programOver(stored: ProgramForEdit, before: ProgramForEdit, written: ProgramForSave): ProgramForSave {
  const asSent = (program: ProgramForEdit) => programForSave(programForm(program), program);
  const [now, former] = [asSent(stored), asSent(before)];
  return {
    ...changesOver(now, former, written),
    settings: changesOver(now.settings, former.settings, written.settings),
  };
}
