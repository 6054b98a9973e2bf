import { expect, test, type Page } from '@playwright/test';
import { accounts, password, signIn } from './community';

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
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await expect(otherTab.getByRole('button', { name: 'Sign in' })).toBeVisible();

  await page.getByRole('button', { name: 'Sign in' }).first().click();
  await page.getByLabel('E-mail').fill(accounts.admin);
  await page.getByLabel('Password').fill(password);
  await page.getByLabel('Password').press('Enter');
  await expect(photo(page)).toBeVisible();
  await expect(photo(page)).not.toHaveAttribute('src', first);
});
