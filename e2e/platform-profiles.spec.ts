import { type APIRequestContext, expect, test } from '@playwright/test';
import type { UserProfile } from '../src/profile/model/user-profile';
import { accounts } from './community';

const platform = `http://localhost:${process.env['E2E_PLATFORM_PORT'] ?? 64600}`;
const ingrid = 'ingrid.solheim@larkmoor.example';
const ingridId = 10;

/** Calls the platform as one of its members. */
async function as(request: APIRequestContext, username: string) {
  const form = { grant_type: 'password', username, password: 'larkmoor' };
  const { access_token } = (await (await request.post(`${platform}/token`, { form })).json()) as Record<string, string>;
  const call = (method: string, path: string, data?: unknown) =>
    request.fetch(platform + path, { method, data, headers: { authorization: `bearer ${access_token}` } });
  const read = async (path: string): Promise<UserProfile> =>
    ((await (await call('GET', path)).json()) as { content: { data: UserProfile } }).content.data;
  return { call, read };
}

test('a profile comes back as it was saved, and shows others only what they may see', async ({ request }) => {
  const owner = await as(request, ingrid);
  const other = await as(request, accounts.member);
  const before = await owner.read(`/UserProfile/ForEdit/${ingridId}`);
  const field = (id: number) => before.categoryFieldsForUserProfile.find((entry) => entry.id === id)!;
  const answer = { groupIndex: 1, categoryFieldItemId: null, value: 'Harbour School' };
  const form = {
    userProfile: {
      ...before,
      company: { id: 0, name: 'Ingrid’s Kites' },
      location: {
        formattedAddress: '3 High Street, Oslo, Norway',
        street: 'High Street',
        city: 'Oslo',
        country: 'Norway',
      },
      categoryFieldsForUserProfile: [field(13), field(15)],
    },
    majorAndEducation: [field(1), field(3), { ...field(4), valuesForCategoryField: [answer] }],
    otherAndQuestionFields: [],
    workExperiences: [
      { company: 'Kites', position: 'Pilot', industry: '', startDate: '2021-03-01T00:00:00', endDate: null },
    ],
    mentoringItemsByType: { 1: [{ mentorshipItemId: 102 }] },
    isRemoveImage: false,
  };
  const path = `/UserProfile/${ingridId}/Edit`;
  expect((await owner.call('POST', path, form)).status()).toBe(200);
  expect((await other.call('POST', path, form)).status()).toBe(401);

  const after = await owner.read(`/UserProfile/${ingridId}`);
  const valuesOf = (id: number) =>
    after.categoryFieldsForUserProfile.find((entry) => entry.id === id)!.valuesForCategoryField;
  expect(after.company?.name).toBe('Ingrid’s Kites');
  expect(after.userWorkExperiences).toMatchObject([{ position: 'Pilot', startDate: '2021-03-01T00:00:00' }]);
  expect(after.mentorshipItemsForUser).toMatchObject({ 1: [{ mentorshipItemId: 102 }] });
  expect([valuesOf(1), valuesOf(2), valuesOf(4)]).toEqual([field(1).valuesForCategoryField, [], [answer]]);

  const wrong = {
    ...field(1),
    valuesForCategoryField: [{ groupIndex: 0, categoryFieldItemId: 99_999, value: 'None' }],
  };
  const renamed = { ...form, userProfile: { ...form.userProfile, firstName: 'Inga' }, majorAndEducation: [wrong] };
  expect((await owner.call('POST', path, renamed)).status()).toBe(400);

  const seen = await other.read(`/UserProfile/${ingridId}`);
  expect(seen).toMatchObject({ firstName: 'Ingrid', dateOfBirth: null, uniqueId: null, adminNotes: [] });
  expect(seen.location?.formattedAddress).toBe('Oslo, Norway');
});
