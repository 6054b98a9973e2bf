import { type APIRequestContext, expect, test } from '@playwright/test';
import { accounts, notice, openSession, platform, signIn } from './community';

const charlotte = 'charlotte.norwood123@larkmoor.example';
const charlotteId = 123;

/** Calls the platform as one of its members. */
async function callAs(request: APIRequestContext, username: string, path: string, data: unknown): Promise<number> {
  const { access_token } = await openSession(request, username);
  const answer = await request.post(platform + path, { data, headers: { authorization: `bearer ${access_token}` } });
  return answer.status();
}

test('members gain and lose what their affiliation may do', async ({ page, browser, request }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users/affiliations');
  const dialog = page.getByRole('dialog');
  const crew = page.getByRole('row').filter({ hasText: 'Regatta crew' });

  // Two affiliations with one name could not be told apart. What was typed stays.
  await page.getByRole('button', { name: 'Add affiliation' }).click();
  await dialog.getByLabel('English').fill('alumni ');
  await dialog.getByLabel('Français').fill('Équipage');
  const refused = notice(page, 'Already in use');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await refused;
  await expect(dialog.getByLabel('Français')).toHaveValue('Équipage');
  await dialog.getByLabel('English').fill('Regatta crew');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(crew.getByRole('button', { name: 'Can view pages: All' })).toBeVisible();

  // The seventh of the platform's places is the first free one.
  expect(await callAs(request, accounts.admin, `/UserProfile/${charlotteId}/Affiliation`, [7])).toBe(200);
  const member = await (await browser.newContext()).newPage();
  await signIn(member, charlotte);
  const jobs = member.getByRole('navigation').getByRole('link', { name: 'Jobs', exact: true });
  await expect(jobs).toBeVisible();
  // The platform asks who may search before it looks at the search, so an empty one will do.
  const statusOfJobs = () => callAs(request, charlotte, '/jobs/search', {});

  const chooseJobs = async () => {
    await crew.getByRole('button', { name: 'Can view pages' }).click();
    await dialog.getByLabel('Jobs').click();
    await dialog.getByRole('button', { name: 'Save' }).click();
    await expect(dialog).toHaveCount(0);
  };
  await chooseJobs();
  await expect(crew.getByRole('button', { name: 'Can view pages: Some' })).toBeVisible();
  await crew.getByRole('button', { name: 'Can post content on' }).click();
  await expect(dialog.getByRole('checkbox', { name: 'Events' })).toBeVisible();
  await expect(dialog.getByLabel('Jobs')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect.poll(statusOfJobs).toBe(401);
  await member.reload();
  await expect(member.getByRole('navigation').getByRole('link', { name: 'Directory', exact: true })).toBeVisible();
  await expect(jobs).toHaveCount(0);

  await chooseJobs();
  await expect(crew.getByRole('button', { name: 'Can view pages: All' })).toBeVisible();
  await expect.poll(statusOfJobs).not.toBe(401);

  await page.reload();
  await crew.getByRole('button', { name: 'Delete Regatta crew' }).click();
  await dialog.getByRole('button', { name: 'Reassign and delete affiliation' }).click();
  await expect(dialog).toBeVisible();
  await dialog.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Friend of the college' }).click();
  const deleted = notice(page, 'Deleted: Regatta crew');
  await dialog.getByRole('button', { name: 'Reassign and delete affiliation' }).click();
  await deleted;
  await expect(crew).toHaveCount(0);
  // Friends of the college read about jobs, but post none.
  expect(await statusOfJobs()).not.toBe(401);
  expect(await callAs(request, charlotte, '/jobs', {})).toBe(401);
});
