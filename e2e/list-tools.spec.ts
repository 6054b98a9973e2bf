import { expect, test, type Page } from '@playwright/test';
import { localSettings } from '../scripts/local-settings.mjs';
import { accounts, notice, openSession, signIn, stored } from './community';

const platform = localSettings(0, Number(process.env['E2E_PLATFORM_PORT'] ?? 64600)).API_URL;

interface Newcomer {
  firstName: string;
  lastName: string;
  email: string;
}

async function latestMail(page: Page, to: string): Promise<{ subject: string; body: string }> {
  const answer = await page.request.get(`${platform}/mail/latest?to=${to}`);
  return (await answer.json()) as { subject: string; body: string };
}

/** Sends what the registration form sends, and opens the link that comes by e-mail. */
async function register(page: Page, newcomer: Newcomer, languageId = 1): Promise<number> {
  const answer = await page.request.post(`${platform}/Account/RegisterUser`, {
    headers: { SharedLanguageId: String(languageId) },
    data: { ...newcomer, password: 'larkmoor', confirmPassword: 'larkmoor', userTypes: [{ id: 1 }] },
  });
  const { content } = (await answer.json()) as { content: { data: number } };
  const { subject, body } = await latestMail(page, newcomer.email);
  await page.goto(/href="([^"]+)"/.exec(body)![1]!.replaceAll('&amp;', '&'));
  await expect.poll(async () => (await latestMail(page, newcomer.email)).subject).not.toBe(subject);
  return content.data;
}

const table = (name: string, rows: readonly string[]) => ({
  name,
  mimeType: 'text/csv',
  buffer: Buffer.from(rows.join('\r\n')),
});

test('who is on an uploaded list comes in at once and is told so in their language', async ({ page, browser }) => {
  const ines = { firstName: 'Inès', lastName: 'Valcourt', email: `ines.${Date.now()}@post.example` };
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users/approval/settings');
  const mail = page.locator('automatic-mail').filter({ hasText: 'When they are approved' });
  await mail.getByText('When they are approved').click();
  await mail.getByRole('combobox', { name: 'Language' }).click();
  await page.getByRole('option', { name: 'Français' }).click();
  await mail.getByLabel('Subject').fill('Bienvenue à Larkmoor');
  await mail.frameLocator('iframe').getByRole('textbox').fill('Entrez, #FirstName# !');
  // The subject and the text are stored one by one.
  const saved = notice(page, 'Saved');
  await mail.getByRole('button', { name: 'Save' }).click();
  await saved;
  await mail.getByRole('button', { name: 'Preview' }).click();
  await expect(
    page
      .getByRole('dialog')
      .frameLocator('iframe')
      .getByText(/Entrez, [^#]+ !/),
  ).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();

  await page.goto('/admin/manage-users/approval/list-tools');
  const list = table('expected.csv', ['First name,Last name,Former,E-mail', `Inès,Valcourt,,${ines.email}`]);
  await page.locator('people-import input[type=file]').setInputFiles(list);
  const taken = stored(page, /PrepopulatedUsers/);
  await page.getByRole('dialog').getByRole('button', { name: 'Add' }).click();
  await taken;

  const newcomer = await (await browser.newContext()).newPage();
  await register(newcomer, ines, 1154);
  const { subject, body } = await latestMail(page, ines.email);
  expect(subject).toBe('Bienvenue à Larkmoor');
  expect(body).toContain('Entrez, Inès !');
  const stranger = { firstName: 'Otto', lastName: 'Nobody', email: `otto.${Date.now()}@post.example` };
  await register(newcomer, stranger);
  expect((await latestMail(page, stranger.email)).subject).toBe('We have your registration');
});

test('an administrator corrects members in a file, and stops a file that was the wrong one', async ({
  page,
  browser,
}) => {
  const email = `runa.${Date.now()}@larkmoor.example`;
  const visitor = await (await browser.newContext()).newPage();
  const id = await register(visitor, { firstName: 'Runa', lastName: 'Typo', email });
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users/user-data-management');
  await page.getByRole('button', { name: 'Send me the file' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();

  const heading = 'E-mail,First name,Last name';
  const chooser = page.locator('people-import input[type=file]');
  const wrong = Array.from({ length: 10_000 }, () => `${email},Runa,Wrong`);
  await chooser.setInputFiles(table('wrong.csv', [heading, ...wrong]));
  await expect(page.getByText('wrong.csv')).toBeVisible();
  // Whoever loads the page anew while the file is still on its way takes it back.
  const { access_token } = await openSession(page.request, accounts.admin);
  const headers = { authorization: `bearer ${access_token}` };
  const status = async () => (await page.request.get(`${platform}/users-resources/upload-status`, { headers })).text();
  await expect.poll(status).toContain('"data":true');
  await page.reload();
  await page.getByRole('button', { name: 'Stop' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Stop' }).click();

  const corrected = stored(page, /users-resources\/upload/);
  await chooser.setInputFiles(table('members.csv', [heading, `${email},Runa,Tidewell`]));
  await corrected;
  await page.goto(`/user/${id}`);
  await expect(page.getByText('Runa Tidewell').first()).toBeVisible();
});
