import { FormArray, FormControl, FormGroup, FormRecord } from '@angular/forms';
import { ArrayHelper } from '../../core/helpers/array-helper';
import { fullName } from '../../core/member/full-name';
import type { LocationRecord } from '../../shared/location/location-record';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import type { EventAudience } from '../model/event-audience';
import { EventInvitationType } from '../model/event-invitation-type';

export type AudienceForm = ReturnType<typeof buildAudienceForm>;
export type AudienceFormValue = ReturnType<AudienceForm['getRawValue']>;

const control = <T>(value: T) => new FormControl(value, { nonNullable: true });

export const locationRow = (location: LocationRecord = {}) => control(location);

/** Whom the event invites. Nothing is invited until somebody switches it on. */
export function buildAudienceForm(event?: Partial<EventAudience>) {
  const { invitationType = EventInvitationType.NoInvitation, isSendEmailInvitation = false } = event ?? {};
  const {
    filterUserTypes = [],
    categoryFieldItems = [],
    filterLocations = [],
    invitedUsers = [],
    company,
  } = event ?? {};
  return new FormGroup({
    inviteAudience: control(invitationType !== EventInvitationType.NoInvitation),
    inviteAll: control(!event || invitationType === EventInvitationType.All),
    isSendEmailInvitation: control(isSendEmailInvitation),
    affiliation: control(filterUserTypes.map(({ id }) => id)),
    companyIds: control(company ? [company.id] : []),
    /** By the field's id. */
    filterCategories: new FormRecord(
      Object.fromEntries(
        ArrayHelper.groupBy(categoryFieldItems, ({ categoryFieldId }) => categoryFieldId).map((items) => [
          items[0]!.categoryFieldId,
          control(items.map(({ id }) => id)),
        ]),
      ),
    ),
    invitedUsersLocations: new FormArray(
      (filterLocations.length ? filterLocations : [{}]).map((location) => locationRow(location)),
    ),
    taggedUsersCtrl: control<AutocompleteOption[]>(
      invitedUsers.map((user) => ({ id: user.id, imageUrl: user.photoUrl, value: fullName(user) })),
    ),
  });
}

/** Criteria without a choice invite nobody. */
export function invitationTypeOf(value: AudienceFormValue): EventInvitationType {
  const { inviteAudience, inviteAll } = value;
  if (inviteAudience && inviteAll) {
    return EventInvitationType.All;
  }
  return inviteAudience && isCategoriesExist(value) ? EventInvitationType.ByCriteria : EventInvitationType.NoInvitation;
}

function isCategoriesExist(value: AudienceFormValue): boolean {
  const { affiliation, companyIds, filterCategories, taggedUsersCtrl } = value;
  return [affiliation, companyIds, taggedUsersCtrl, chosenLocations(value), ...Object.values(filterCategories)].some(
    (choice) => choice.length > 0,
  );
}

export const chosenLocations = ({ invitedUsersLocations }: AudienceFormValue): LocationRecord[] =>
  invitedUsersLocations.filter(({ formattedAddress }) => formattedAddress);
