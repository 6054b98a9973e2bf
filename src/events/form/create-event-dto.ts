import { parseUrl } from '../../core/helpers/parse-url';
import { UrlHelper } from '../../core/helpers/url-helper';
import type { LocationRecord } from '../../shared/location/location-record';
import type { EventDetails } from '../model/event-details';
import { EventInvitationType } from '../model/event-invitation-type';
import type { EventRsvpType } from '../model/event-rsvp-type';
import type { EventSaveType } from '../model/event-save-type';
import { chosenLocations, invitationTypeOf } from './audience-form';
import { endOf, type EventFormValue, type EventPicture, startOf, storedPicture } from './event-form';

/** An event as the back end takes it, new or changed. */
export interface CreateEventDto {
  event: Record<string, unknown> & { id: number; rsvpType: EventRsvpType; invitationType: EventInvitationType };
  filters: {
    categoryFieldItems: { id: number; categoryFieldId: number }[];
    UserTypeIds: number[];
    invitedUsers: (number | string)[];
  };
  location: LocationRecord | null;
  invitedUsersLocations: LocationRecord[] | null;
  saveType?: EventSaveType;
  eventSettings: { limit: string | null };
  groupIds: number[] | null;
  fileUrl: string | null;
  imageUrl: string;
  eventImage?: EventPicture | null;
  genericImgName?: string | null;
}

interface EventScope {
  /** The stored event, when one is changed. */
  event?: EventDetails;
  groupId?: number;
  /** Writes a time as the platform does. */
  formatTime: (time: Date) => string;
  /** The content server. */
  cdnUrl: string;
}

export function toCreateEventDto(
  formValue: EventFormValue,
  { event, groupId, formatTime, cdnUrl }: EventScope,
  saveType?: EventSaveType,
): CreateEventDto {
  const { audience, isLimitRequired, ...value } = formValue;
  const { startTime, endTime, selectedImage, fileUrl } = value;
  const invitationType = invitationTypeOf(audience);
  const isByCriteria = invitationType === EventInvitationType.ByCriteria;
  const invitedUsersLocations = isByCriteria ? chosenLocations(audience) : null;
  const limit = isLimitRequired ? value.limit : null;
  const photoUrl = storedPicture(event);
  const groupIds = event?.baseGroups.map(({ id }) => id) ?? [];
  return {
    event: {
      ...value,
      selectedPDF: undefined,
      id: event?.id ?? 0,
      // As stored. The choice below has to come later: a back end may read both as one name.
      companyId: event?.companyId ?? '',
      startDate: startOf(formValue),
      endDate: endOf(formValue),
      startTime: startTime ? formatTime(startTime) : '00:01',
      endTime: endTime ? formatTime(endTime) : '23:59',
      externalUrl: UrlHelper.getFormattedUrl(value.externalUrl, true),
      limit,
      photoUrl,
      isPublic: event ? !!event.isPublic : !groupId,
      invitationType,
      invitedUsersLocations,
      taggedUsersCtrl: audience.taggedUsersCtrl,
      isSendEmailInvitation: audience.inviteAudience && audience.isSendEmailInvitation,
      // There is one, unless two people have chosen one each: then the later choice.
      CompanyId: isByCriteria ? (audience.companyIds.at(-1) ?? null) : null,
    },
    filters: {
      categoryFieldItems: isByCriteria
        ? Object.entries(audience.filterCategories).flatMap(([fieldId, items]) =>
            items.map((id) => ({ id, categoryFieldId: Number(fieldId) })),
          )
        : [],
      UserTypeIds: isByCriteria ? audience.affiliation : [],
      invitedUsers: isByCriteria ? audience.taggedUsersCtrl.map(({ id }) => id) : [],
    },
    location: value.location.formattedAddress ? value.location : null,
    invitedUsersLocations,
    saveType,
    eventSettings: { limit },
    groupIds: event || groupId ? [...new Set([...groupIds, groupId ?? []].flat())] : null,
    fileUrl,
    imageUrl: photoUrl,
    ...pictureFields(selectedImage, photoUrl, cdnUrl),
  };
}

export function toFormData(dto: CreateEventDto, pdf: File | null): FormData {
  const body = new FormData();
  if (pdf) {
    body.append('pdfFile', pdf, pdf.name);
  }
  body.append('createEventDto', JSON.stringify(dto));
  return body;
}

/**
 * Nothing for a stored picture that stays; one from another site is sent to be taken over. Where the content has no
 * server of its own, no site is another one.
 */
function pictureFields(
  picture: EventPicture | null,
  stored: string,
  cdnUrl: string,
): Pick<CreateEventDto, 'eventImage' | 'genericImgName'> {
  if (typeof picture !== 'string') {
    return { eventImage: picture, genericImgName: null };
  }
  if (picture !== stored) {
    return { eventImage: null, genericImgName: UrlHelper.getFileName(picture) };
  }
  const host = parseUrl(cdnUrl)?.host ?? '';
  return picture.includes(host) ? {} : { eventImage: picture, genericImgName: null };
}
