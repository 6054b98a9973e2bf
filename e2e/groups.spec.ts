import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('somebody reads what a group is about, joins, writes to its people, and leaves', async ({ page }) => {
  const text = `Who brings the tea? ${Date.now()}`;
  await signIn(page, 'samuel.idowu@larkmoor.example');
  await page.goto('/groups/15/feed');
  await expect(page).toHaveURL(/\/groups\/15\/about$/);
  await expect(page.getByRole('heading', { name: 'Description' })).toBeVisible();
  await page.getByRole('button', { name: 'Join', exact: true }).click();
  await page.getByRole('link', { name: 'FEED', exact: true }).click();

  await page.getByRole('button', { name: 'What’s on your mind' }).click();
  await page.locator('post-dialog').frameLocator('iframe').getByRole('textbox').fill(text);
  await page.locator('post-dialog').getByRole('button', { name: 'Post', exact: true }).click();
  await expect(page.getByRole('article').filter({ hasText: text })).toBeVisible();

  await page.getByRole('button', { name: 'Joined' }).click();
  await page.getByRole('menuitem', { name: 'Leave the group' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page).toHaveURL(/\/groups$/);
  await page.goto('/feed');
  await expect(page.getByRole('article').first()).toBeVisible();
  await expect(page.getByText(text)).toHaveCount(0);
});
