import { expect, test } from '@playwright/test';
import { accounts } from './community';

const platform = `http://localhost:${process.env['E2E_PLATFORM_PORT'] ?? 64600}`;
const student = 'samuel.idowu@larkmoor.example';
/** "Health professionals", a closed group in which none of these people are. */
const closedGroup = 16;
const event = {
  event: {
    id: 0,
    name: 'Tea',
    startDate: '2030-01-01',
    endDate: '2030-01-02',
    rsvpType: 0,
    isPublic: true,
    invitationType: 1,
    isSendEmailInvitation: false,
  },
};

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
    [
      student,
      'POST',
      '/events',
      { ...event, eventSettings: {}, filters: { invitedUsers: [], UserTypeIds: [], categoryFieldItems: [] } },
      401,
    ],
    [accounts.member, 'POST', '/events', { event: { id: 0 } }, 400],
    [accounts.member, 'POST', '/like', { entityId: 'none', entityType: 4 }, 400],
    [accounts.member, 'POST', '/comments', null, 400],
  ];
  for (const [who, method, path, data, status] of cases) {
    const form = { grant_type: 'password', username: who ?? '', password: 'larkmoor' };
    const token =
      who && ((await (await request.post(`${platform}/token`, { form })).json()) as { access_token: string });
    const answer = await request.fetch(platform + path, {
      method,
      data,
      headers: token ? { authorization: `bearer ${token.access_token}` } : {},
    });
    expect(`${who} ${method} ${path}: ${answer.status()}`).toBe(`${who} ${method} ${path}: ${status}`);
    expect(answer.ok() || ((await answer.json()) as { error: { message: string } }).error.message).toBeTruthy();
  }
});
