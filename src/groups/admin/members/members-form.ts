import { FormControl, FormGroup, Validators } from '@angular/forms';
import { fullName } from '../../../core/member/full-name';
import { UserOptionType } from '../../../core/settings/user-option-type';
import type { AutocompleteOption } from '../../../shared/user-picker/autocomplete-option';
import { type GroupFilters, groupFiltersOf } from '../../form/group-filters';
import { addMembersForm, locationControl } from '../../form/group-form';
import type { GroupUser } from '../settings/group-settings';

/** Who joins a group without asking and who looks after it, as they are stored. */
export interface StoredMembers {
  filters: Partial<GroupFilters> | null;
  /** What members can offer and seek at present; others are left out. */
  options: readonly { id: number; type: UserOptionType }[];
  admins: readonly GroupUser[];
}

/** People who were added by name are members now: the field for them starts empty. */
export function membersFormOf({ filters, options, admins }: StoredMembers) {
  const { additionalSettingIds = [], categoryFieldItems = [], locations = [] } = filters ?? {};
  const rules = addMembersForm();
  const chosenOf = (type: UserOptionType) =>
    options.filter((option) => option.type === type && additionalSettingIds.includes(option.id)).map(({ id }) => id);
  rules.patchValue({
    affiliation: filters?.userTypeIds ?? [],
    companyIds: filters?.companyIds ?? [],
    offering_help: chosenOf(UserOptionType.WillingToHelpOffering),
    seeking_help: chosenOf(UserOptionType.WillingToHelpSeeking),
    offering_mentoring: chosenOf(UserOptionType.MentoringOffering),
    seekingMentoring: chosenOf(UserOptionType.MentoringSeeking),
  });
  locations.forEach((place, index) => rules.controls.location.setControl(index, locationControl(place)));
  const answers = rules.controls.filterCategories;
  for (const { id, categoryFieldId } of categoryFieldItems) {
    const others = answers.controls[categoryFieldId]?.value ?? [];
    answers.setControl(String(categoryFieldId), new FormControl([...others, id]));
  }
  return new FormGroup({
    rules,
    groupAdmins: new FormControl<AutocompleteOption[]>(
      admins.map(({ id, firstName, lastName }) => ({ id, value: fullName({ firstName, lastName }) })),
      { nonNullable: true, validators: admins.length ? Validators.required : null },
    ),
  });
}

export type MembersForm = ReturnType<typeof membersFormOf>;

export type MembersValues = ReturnType<MembersForm['getRawValue']>;

/** What the form says, as it is stored. */
export const membersOf = ({ rules, groupAdmins }: MembersValues) => ({ ...groupFiltersOf(rules), groupAdmins });

/** Places are told apart by their address: the back end may number them anew each time. */
export const keyOfEntry = (entry: number | { id?: unknown; formattedAddress?: string }): unknown =>
  typeof entry === 'object' ? (entry.formattedAddress ?? entry.id) : entry;
