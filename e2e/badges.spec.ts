import { expect, test } from '@playwright/test';
import { accounts, signIn } from './community';

// The client's own worker would hold back what has just changed; its offer of notifications would cover the page.
test.use({ serviceWorkers: 'block' });

const friend = 'm.konstantinidou-featherstonebury@library-association.vallmark.example';

test('an administrator makes a badge, and a member earns it, wears it and loses it', async ({ page, browser }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/badges');
  await page.getByRole('button', { name: 'New badge' }).click();

  const create = page.getByRole('button', { name: 'Create badge' });
  await create.click();
  await expect(page.getByRole('alert').filter({ hasText: 'Name is needed, Picture is needed' })).toBeVisible();
  await page.getByLabel('Name').fill('Kind reader');
  await page.getByLabel('Language').selectOption('Français');
  await page.getByLabel('Name').fill('Lecteur aimable');
  await page.getByLabel('My own').check();
  await page.getByRole('radio', { name: 'Colour 13' }).check({ force: true });
  await page.getByRole('radio', { name: 'favorite', exact: true }).check({ force: true });
  await page.getByLabel('Earned by members').check();
  await page.getByRole('combobox', { name: 'Affiliation' }).click();
  await page.getByRole('option', { name: 'Friend of the college' }).click();
  await page.keyboard.press('Escape');
  await page.getByLabel('Activity', { exact: true }).selectOption('Like on a post');
  await create.click();
  await page.getByRole('dialog').getByRole('button', { name: 'To the badges' }).click();
  const row = page.getByRole('row').filter({ hasText: 'Kind reader' });
  await expect(row).toContainText('1 Like on a post');

  const member = await (await browser.newContext({ serviceWorkers: 'block' })).newPage();
  await signIn(member, friend);
  await member.getByRole('button', { name: 'Like' }).first().click();
  const bell = member.getByRole('button', { name: 'Notifications' });
  await expect(bell.locator('.count')).toBeVisible();
  await bell.click();
  await expect(member.getByRole('menuitem').filter({ hasText: 'Kind reader' })).toBeVisible();
  await member.reload();
  await member.getByRole('dialog').getByRole('button', { name: 'See my profile' }).click();
  const worn = member.locator('user-profile-badges').getByRole('img', { name: 'Kind reader' });
  await expect(worn).toBeVisible();

  await row.getByRole('link', { name: 'Kind reader' }).click();
  await expect(page.getByRole('cell', { name: friend })).toBeVisible();
  await page.getByRole('button', { name: 'Take from members' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('combobox').fill('Maximiliane');
  await page.getByRole('option', { name: 'Maximiliane' }).click();
  await dialog.getByRole('button', { name: 'Take back' }).click();
  await expect(dialog).toContainText('No longer worn by');
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('cell', { name: friend })).toHaveCount(0);

  await page.getByRole('link', { name: 'Badges' }).first().click();
  await row.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(row).toHaveCount(0);
});
