import { type APIRequestContext, expect, test } from '@playwright/test';
import { localSettings } from '../scripts/local-settings.mjs';
import { signIn, signInHere, stored } from './community';

const platform = localSettings(0, Number(process.env['E2E_PLATFORM_PORT'] ?? 64600)).API_URL;

/** The link of somebody's last mail that leads to this page. */
async function mailedLink(request: APIRequestContext, to: string, path: string): Promise<string> {
  const mail = (await (await request.get(`${platform}/mail/latest?to=${to}`)).json()) as { body: string };
  return [...mail.body.matchAll(/href="([^"]+)"/g)].map(([, link]) => link!).find((link) => link.includes(path))!;
}

test('a member hides the e-mail address, and others no longer see it', async ({ page, browser }) => {
  const owner = 'daniel.achterberg@larkmoor.example';
  const visitor = await (await browser.newContext()).newPage();
  await signIn(visitor, 'samuel.idowu@larkmoor.example');
  await visitor.goto('/user/9');
  await expect(visitor.getByRole('link', { name: owner })).toBeVisible();

  await signIn(page, owner);
  await page.goto('/settings/9');
  await page.getByRole('link', { name: 'PRIVACY', exact: true }).click();
  const question = page.getByRole('radiogroup', { name: 'Who can see your e-mail address?' });
  const hidden = stored(page, /user-settings\/9\/privacy/);
  await question.getByRole('radio', { name: 'Nobody' }).check();
  await hidden;
  await page.reload();
  await expect(question.getByRole('radio', { name: 'Nobody' })).toBeChecked();

  await visitor.reload();
  await expect(visitor.getByRole('heading', { level: 1 })).toContainText('Daniel');
  await expect(visitor.getByRole('link', { name: owner })).toHaveCount(0);
  await visitor.goto('/settings/9/privacy');
  await expect(visitor).toHaveURL(/\/feed/);
});

test('a member changes the e-mail address and the password, and signs in with both', async ({ page, request }) => {
  const newEmail = `tomasz.${Date.now()}@post.example`;
  await signIn(page, 'tomasz.wierzbowski@larkmoor.example');
  await page.goto('/settings/11/account');
  await page.getByRole('textbox', { name: 'E-mail' }).fill(newEmail);
  await page.locator('#accountLoginOptionsEmailSaveButton').click();
  await expect(page.getByText('Not confirmed yet')).toBeVisible();

  await page.getByLabel('Current password').fill('larkmoor');
  await page.getByLabel('New password', { exact: true }).fill('Boathouse7');
  await page.getByRole('link', { name: 'PRIVACY', exact: true }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByLabel('Password again').fill('Boathouse7');
  await page.locator('#accountSavePasswordButton').click();
  await expect(page.getByLabel('Current password')).toHaveValue('');

  await page.goto(await mailedLink(request, newEmail, 'email-change-verification'));
  await page.getByRole('link', { name: 'Continue' }).click();
  await page.goto('/settings/11/account');
  await expect(page.getByRole('textbox', { name: 'E-mail' })).toHaveValue(newEmail);

  await page.context().clearCookies();
  await page.evaluate(() => localStorage.clear());
  await page.goto('/');
  await signInHere(page, newEmail, 'Boathouse7');
  await expect(page).toHaveURL(/\/feed/);
});

test('the link of an e-mail stops more of them without a login', async ({ page, browser, request }) => {
  const reader = 'mateo.arriagada@larkmoor.example';
  const path = 'manage-notifications-settings';
  const write = async (text: string): Promise<void> => {
    await page.goto('/user/13');
    await page.getByRole('button', { name: 'Message' }).click();
    const dialog = page.getByRole('dialog');
    await dialog.getByRole('textbox').fill(text);
    await dialog.getByRole('button', { name: 'Send' }).click();
    await expect(dialog).toHaveCount(0);
  };
  await signIn(page);
  await write('Shall we row on Sunday?');

  const guest = await (await browser.newContext()).newPage();
  await guest.goto(await mailedLink(request, reader, path));
  await expect(guest).toHaveURL(new RegExp(`/${path}$`));
  const mails = guest.getByRole('switch', { name: 'Somebody writes to you: E-mail' });
  const stopped = stored(guest, /user-settings\/13\/notifications/);
  await mails.uncheck();
  await stopped;
  await guest.reload();
  await expect(mails).not.toBeChecked();
  await guest.goto('/feed');
  await expect(guest.getByRole('button', { name: 'Sign in' }).first()).toBeVisible();

  await write('Or on Monday?');
  const { body } = (await (await request.get(`${platform}/mail/latest?to=${reader}`)).json()) as { body: string };
  expect(body).toContain('Sunday');

  await guest.goto(`/${path}?jwt=13.worn-out`);
  await expect(guest.getByText('This link no longer works')).toBeVisible();
});
