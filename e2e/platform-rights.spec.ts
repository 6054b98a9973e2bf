import { type APIRequestContext, expect, test } from '@playwright/test';
import { accounts } from './community';

const platform = `http://localhost:${process.env['E2E_PLATFORM_PORT'] ?? 64600}`;
const student = 'samuel.idowu@larkmoor.example';
/** "Health professionals", a closed group in which none of these people are. */
const closedGroup = 16;
const event = {
  event: {
    id: 0,
    name: 'Tea',
    description: '',
    startDate: '2030-01-01',
    endDate: '2030-01-02',
    rsvpType: 0,
    isPublic: true,
    invitationType: 1,
    isSendEmailInvitation: false,
  },
  eventSettings: {},
  filters: { invitedUsers: [], UserTypeIds: [], categoryFieldItems: [] },
};

interface Answer {
  content?: { data: unknown };
  error?: { message: string };
}

/** Asks the platform as this member, or as a visitor. */
async function asking(request: APIRequestContext, who: string | null) {
  const form = { grant_type: 'password', username: who ?? '', password: 'larkmoor' };
  const token = who && ((await (await request.post(`${platform}/token`, { form })).json()) as { access_token: string });
  const headers: Record<string, string> = token ? { authorization: `bearer ${token.access_token}` } : {};
  return async (method: string, path: string, data?: unknown) => {
    const answer = await request.fetch(platform + path, { method, data, headers });
    return { status: answer.status(), ...((await answer.json()) as Answer) };
  };
}

test('the platform refuses what somebody may not do, and what makes no sense, with a reason', async ({ request }) => {
  const cases: [who: string | null, method: string, path: string, data: unknown, status: number][] = [
    [null, 'GET', '/feed', undefined, 401],
    [accounts.pending, 'GET', '/User/Base', undefined, 401],
    [accounts.pending, 'GET', '/UserProfile/1', undefined, 401],
    [accounts.pending, 'POST', '/like', { entityId: 1, entityType: 4 }, 401],
    [accounts.member, 'GET', '/Account/SchoolAdmins', undefined, 401],
    [student, 'GET', `/groups/${closedGroup}/feed`, undefined, 401],
    [student, 'GET', `/groups/${closedGroup}/header`, undefined, 200],
    [student, 'GET', '/events/1/rsvp/download', undefined, 401],
    [student, 'POST', '/events', event, 401],
    [student, 'POST', '/User/search-autocomplete-users', { partOfFullName: 'a', groupId: closedGroup }, 401],
    [student, 'POST', '/pwa/notify', { usersIds: [], notification: { title: 'Tea' } }, 401],
    [accounts.member, 'POST', '/events', { event: { id: 0 } }, 400],
    [accounts.member, 'POST', '/like', { entityId: 'none', entityType: 4 }, 400],
    [accounts.member, 'POST', '/comments', null, 400],
  ];
  for (const [who, method, path, data, status] of cases) {
    const answer = await (await asking(request, who))(method, path, data);
    expect(`${who} ${method} ${path}: ${answer.status}`).toBe(`${who} ${method} ${path}: ${status}`);
    expect(answer.status === 200 || answer.error?.message).toBeTruthy();
  }
});

test('outside of a group nobody answers its events or comments on its posts', async ({ request }) => {
  const admin = await asking(request, accounts.admin);
  const other = await asking(request, student);
  const hidden = { ...event, event: { ...event.event, isPublic: false }, groupIds: [closedGroup] };
  const eventId = (await admin('POST', '/events', hidden)).content!.data as number;
  expect((await other('POST', `/events/${eventId}/rsvp`, { isGoing: true })).status).toBe(401);
  expect((await other('POST', '/ics/download-calendar-file', { entityId: eventId })).status).toBe(401);

  const files = { uploadedFiles: [], existingFiles: { image: [], file: [] } };
  const post = { id: 0, text: 'Tea?', taggedUserIds: [], albumIds: [], groupIds: [closedGroup], ...files };
  // The portal shows everybody what is public. Comments on it go through the group all the same.
  for (const isPublic of [false, true]) {
    const { id } = (await admin('POST', '/feed', { ...post, isPublic })).content!.data as { id: number };
    const comment = { id: 0, text: 'Yes', taggedUserIds: [], parentId: id, parentType: 0 };
    const { status } = await other('POST', `/groups/${closedGroup}/comments`, comment);
    expect(status).toBe(isPublic ? 200 : 401);
    await admin('DELETE', `/feed/${id}`);
  }
});
