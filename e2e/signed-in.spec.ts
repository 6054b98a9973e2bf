import { expect, test, type Page } from '@playwright/test';
import { LocalStorageKey } from '../src/core/storage/local-storage-key';
import { accounts, platform, signIn, signInHere } from './community';

const photo = (page: Page) => page.locator('#znHeaderProfileAvatar img');

test('the next member on the same page, and in the other tab, sees nothing of the one before', async ({ page }) => {
  await signIn(page);
  await expect(photo(page)).toBeVisible();
  const first = (await photo(page).getAttribute('src'))!;
  const otherTab = await page.context().newPage();
  await otherTab.goto('/feed');
  await expect(photo(otherTab)).toHaveAttribute('src', first);

  await page.locator('button.account').click();
  await page.locator('#zn-header-sign-out').click();
  // The page that was open is a visitor's for a moment before it goes.
  await page.waitForURL('/');
  await expect(otherTab.getByRole('button', { name: 'Sign in' })).toBeVisible();

  await signInHere(page, accounts.admin);
  await page.waitForURL('/feed');
  await expect(photo(page)).toBeVisible();
  await expect(photo(page)).not.toHaveAttribute('src', first);
});

test('a half-written message outlives its session, and leaves once its member is back in another tab', async ({
  page,
}) => {
  await signIn(page);
  const otherTab = await page.context().newPage();
  await otherTab.goto('/messages/5');
  const message = otherTab.locator('messages-chat textarea');
  await message.fill('See you at the boathouse');
  const Authorization = await page.evaluate((key) => localStorage.getItem(key)!, LocalStorageKey.authToken);
  await page.request.post(`${platform}/Account/Logout`, { headers: { Authorization } });
  await page.goto('/events');
  await page.getByRole('dialog').getByRole('button', { name: 'Sign in' }).click();

  let letThrough!: () => void;
  const isAnswered = new Promise<void>((resolve) => (letThrough = resolve));
  const question = otherTab.waitForRequest('**/Account/CurrentUser');
  await otherTab.route('**/Account/CurrentUser', async (route) => {
    await isAnswered;
    await route.continue();
  });
  await page.getByLabel('E-mail').fill(accounts.member);
  await page.getByLabel('Password').fill('larkmoor');
  await page.getByLabel('Password').press('Enter');
  await question;
  const sent = otherTab.waitForResponse('**/private-messages/insert');
  await message.press('Enter');
  letThrough();
  expect((await sent).ok()).toBe(true);
});

test('who follows a link gets there after signing in, and in the own language', async ({ page }) => {
  await page.goto('/feed/1');
  await signInHere(page, 'noa.shalev@larkmoor.example');
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await expect(photo(page)).toBeVisible();
  await expect(page).toHaveURL(/\/feed\/1$/);
});

test('an outside provider signs a member in and leads back, and its token leaves the address', async ({ page }) => {
  await page.goto('/feed/1');
  await page.getByRole('button', { name: 'Sign in' }).first().click();
  await page.getByRole('button', { name: 'Sign in with Google' }).click();
  await page.getByRole('link', { name: 'signs in this way' }).first().click();
  await expect(photo(page)).toBeVisible();
  await expect(page).toHaveURL(/\/feed\/1$/);
});

test('nobody can prepare a link that takes a member’s place', async ({ page }) => {
  await signIn(page);
  const own = (await photo(page).getAttribute('src'))!;
  await page.goto('/account/registration#provider=Google&access_token=bearer%20stranger&provider_key=a');
  await expect(page).toHaveURL(/\/feed$/);
  await page.goto('/feed');
  await expect(photo(page)).toHaveAttribute('src', own);
});

test('who stays with an unsent message stays signed in', async ({ page }) => {
  await signIn(page);
  await page.goto('/messages/5');
  const message = page.locator('messages-chat textarea');
  await message.fill('See you at the boathouse');
  await page.locator('button.account').click();
  await page.locator('#zn-header-sign-out').click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  const sent = page.waitForResponse('**/private-messages/insert');
  await message.press('Enter');
  expect((await sent).ok()).toBe(true);
});
