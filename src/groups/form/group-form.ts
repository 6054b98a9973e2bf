import { FormArray, FormControl, FormGroup, FormRecord, type ValidatorFn, Validators } from '@angular/forms';
import { GroupAccessType, type GroupPrivacyInviteType, GroupPrivacyType, GroupType } from '../../core/groups/group';
import type { Label } from '../../core/labels/label';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { CroppedImageBlob } from '../../shared/files/cropped-image';
import type { LocationRecord } from '../../shared/location/location-record';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';

const text = (...validators: ValidatorFn[]) => new FormControl('', { nonNullable: true, validators });
const ids = () => new FormControl<number[]>([], { nonNullable: true });

/** In letters, without the markup. */
export const LONGEST_DESCRIPTION = 4000;

/** Who a group is. */
export type GeneralDetailsForm = ReturnType<typeof generalDetailsForm>;

export function generalDetailsForm() {
  return new FormGroup({
    name: text(Validators.required, ZnValidators.znSpaces),
    website: text(ZnValidators.znUrl),
    description: text(Validators.required),
    /** A picture that was chosen just now. */
    logoImage: new FormControl<CroppedImageBlob | null>(null),
    bannerImage: new FormControl<CroppedImageBlob | null>(null),
  });
}

/** How a group works. */
export type EditSettingsForm = ReturnType<typeof editSettingsForm>;

export function editSettingsForm() {
  return new FormGroup({
    group_privacy_type: new FormControl(GroupPrivacyType.Open, { nonNullable: true }),
    /** Follows from the privacy. */
    group_privacy_invite_type: new FormControl<GroupPrivacyInviteType | null>(null),
    /** No page changes it. */
    group_access_type: new FormControl(GroupAccessType.Full, { nonNullable: true }),
    group_type: new FormControl(GroupType.Regular, { nonNullable: true }),
    labels: new FormControl<Label[] | null>(null),
  });
}

/** Who becomes a member of a group without asking. */
export type AddMembersForm = ReturnType<typeof addMembersForm>;

export function addMembersForm() {
  return new FormGroup({
    affiliation: ids(),
    companyIds: ids(),
    location: new FormArray([locationControl()]),
    offering_help: ids(),
    seeking_help: ids(),
    offering_mentoring: ids(),
    seekingMentoring: ids(),
    /** The chosen options of each profile field, by its id. */
    filterCategories: new FormRecord<FormControl<number[] | null>>({}),
    members: new FormControl<AutocompleteOption[]>([], { nonNullable: true }),
  });
}

export function locationControl(place: LocationRecord = {}): FormControl<LocationRecord> {
  return new FormControl(place, { nonNullable: true });
}
