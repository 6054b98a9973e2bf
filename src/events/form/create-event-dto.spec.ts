import { initEventDetails } from '../model/event-details';
import { EventInvitationType } from '../model/event-invitation-type';
import type { EventItem } from '../model/event-item';
import { EventRsvpType } from '../model/event-rsvp-type';
import { timeOfDay } from '../../shared/date-range/time-picker';
import { locationRow } from './audience-form';
import { toCreateEventDto } from './create-event-dto';
import { buildEventForm, startOf } from './event-form';
import { zoneAt } from './zone-at';

const cdnUrl = 'https://content.test';
const formatTime = (time: Date) => `at ${time.getHours()}`;
const scope = { cdnUrl, formatTime };
const day = (text: string) => new Date(`${text}T00:00`);
const stored = (changes: Partial<EventItem> = {}) =>
  initEventDetails(
    {
      id: 12,
      name: 'Regatta',
      startDate: '2027-03-27T18:30:00',
      endDate: '2027-03-28T23:59:00',
      timeZone: 'UTC+5:30',
      originalPhotoUrl: `${cdnUrl}/uploads/1-boat.png`,
      isPublic: true,
      baseGroups: [{ id: 5, name: 'Rowers' }],
      ...changes,
    },
    'HH:mm',
    null,
  );

it('saves an untouched event as it was', () => {
  const event = stored({
    eventSettings: { limit: 20 },
    invitationType: EventInvitationType.ByCriteria,
    filterUserTypes: [{ id: 2 }],
    categoryFieldItems: [
      { id: 31, categoryFieldId: 3 },
      { id: 32, categoryFieldId: 3 },
    ],
    filterLocations: [{ formattedAddress: 'Leeds' }],
    invitedUsers: [{ id: 9, firstName: 'Ada', lastName: 'Moor', photoUrl: '' }],
    company: { id: 4 },
    companyId: 4,
  });
  const dto = toCreateEventDto(buildEventForm(event).getRawValue(), { ...scope, event });
  expect(dto.event).toMatchObject({
    id: 12,
    startDate: '2027-03-27T18:30:00',
    endDate: '2027-03-28T23:59:00',
    startTime: 'at 18',
    endTime: '23:59',
    timeZone: 'UTC+5:30',
    isPublic: true,
    invitationType: 3,
    companyId: 4,
    CompanyId: 4,
  });
  expect(dto).toMatchObject({
    eventSettings: { limit: '20' },
    groupIds: [5],
    filters: { UserTypeIds: [2], invitedUsers: [9], categoryFieldItems: event.categoryFieldItems },
    invitedUsersLocations: [{ formattedAddress: 'Leeds' }],
  });
  expect(dto).not.toHaveProperty('eventImage');
  expect(dto).not.toHaveProperty('genericImgName');
  expect(toCreateEventDto(buildEventForm(event).getRawValue(), { ...scope, event, groupId: 7 }).groupIds).toEqual([
    5, 7,
  ]);
});

it.each([
  [undefined, true, null],
  [7, false, [7]],
])('posts to the group %s', (groupId, isPublic, groupIds) => {
  const form = buildEventForm();
  form.patchValue({ startDate: day('2027-05-01'), endDate: day('2027-05-01'), externalUrl: 'boats.example' });
  const dto = toCreateEventDto(form.getRawValue(), { ...scope, groupId });
  expect(dto).toMatchObject({ groupIds, invitedUsersLocations: null, location: null, eventSettings: { limit: null } });
  expect(dto.event).toMatchObject({
    isPublic,
    startDate: '2027-05-01T00:01:00',
    endDate: '2027-05-01T23:59:00',
    timeZone: 'UTC',
    externalUrl: 'http://boats.example',
    invitationType: EventInvitationType.NoInvitation,
  });
});

const photo = { base64: 'AA', dataUrl: 'data:,', fileName: 'a.png', mimeType: 'image/png' };

it.each([
  [`${cdnUrl}/global/event_default_image_3.jpg`, null, 'event_default_image_3.jpg'],
  [photo, photo, null],
  ['https://elsewhere.test/boat.png', 'https://elsewhere.test/boat.png', null],
])('sends the picture %o', (picture, eventImage, genericImgName) => {
  const isStored = genericImgName === null && typeof picture === 'string';
  const event = isStored ? stored({ originalPhotoUrl: picture }) : undefined;
  const form = buildEventForm(event);
  form.controls.selectedImage.setValue(picture);
  expect(toCreateEventDto(form.getRawValue(), { ...scope, event })).toMatchObject({ eventImage, genericImgName });
});

it.each(['', '/platform'])('keeps the stored picture where the content is at "%s"', (address) => {
  const event = stored({ originalPhotoUrl: 'https://elsewhere.test/boat.png' });
  const dto = toCreateEventDto(buildEventForm(event).getRawValue(), { ...scope, event, cdnUrl: address });
  expect(dto).not.toHaveProperty('eventImage');
});

it('invites by a place in any row, and nobody without a criterion or when it is switched off', () => {
  const form = buildEventForm();
  const { audience } = form.controls;
  const invitationType = () => toCreateEventDto(form.getRawValue(), scope).event.invitationType;
  audience.patchValue({ inviteAudience: true, inviteAll: false, isSendEmailInvitation: true });
  expect(invitationType()).toBe(EventInvitationType.NoInvitation);
  audience.controls.invitedUsersLocations.push(locationRow({ formattedAddress: 'Leeds' }));
  expect(invitationType()).toBe(EventInvitationType.ByCriteria);
  audience.patchValue({ inviteAudience: false });
  expect(toCreateEventDto(form.getRawValue(), scope).event).toMatchObject({
    invitationType: EventInvitationType.NoInvitation,
    isSendEmailInvitation: false,
  });
});

describe('the form', () => {
  it.each([
    ['2027-05-01', '2027-05-01', '14:00', '14:00', false],
    ['2027-05-01', '2027-05-01', '13:59', '14:00', true],
    ['2027-05-01', '2027-05-02', '14:00', '09:00', true],
    ['2027-05-01', '2027-05-01', null, '14:00', false],
    ['2027-05-02', '2027-05-01', null, null, false],
  ])('takes an event from %s to %s, %s to %s: %s', (start, end, startTime, endTime, isValid) => {
    const { controls } = buildEventForm();
    controls.endDate.setValue(day(end));
    controls.endTime.setValue(endTime ? timeOfDay(endTime) : null);
    controls.startTime.setValue(startTime ? timeOfDay(startTime) : null);
    controls.startDate.setValue(day(start));
    expect(controls.endDate.valid && controls.endTime.valid).toBe(isValid);
  });

  it.each([
    [true, '', false],
    [true, '0', false],
    [true, '11', false],
    [true, '12', true],
    [false, '', true],
  ])('with 12 guests and a limit (%s) of "%s" is right: %s', (isLimitRequired, limit, isValid) => {
    const { controls } = buildEventForm(stored({ rsvpUsersCountDto: { registeredUsersCount: 12 } }));
    controls.limit.setValue(limit);
    controls.isLimitRequired.setValue(isLimitRequired);
    expect(controls.limit.valid).toBe(isValid);
  });

  it('needs a link for registration elsewhere', () => {
    const { controls } = buildEventForm();
    expect(controls.externalUrl.valid).toBe(true);
    controls.rsvpType.setValue(EventRsvpType.External);
    expect(controls.externalUrl.valid).toBe(false);
  });

  it.each([
    ['2027-03-27', '18:00', 'UTC+0'],
    ['2027-03-28', '00:30', 'UTC+0'],
    ['2027-03-28', '18:00', 'UTC+1'],
  ])('knows the offset of London on %s at %s', (date, time, offset) => {
    const form = buildEventForm();
    form.patchValue({ startDate: day(date), startTime: timeOfDay(time) });
    expect(zoneAt('Europe/London', startOf(form.getRawValue()))).toBe(offset);
  });
});
