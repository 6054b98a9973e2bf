import { expect, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

test('administrators let somebody into a group, rename it, and take a right away', async ({ page, browser }) => {
  const member = await (await browser.newContext()).newPage();
  await signIn(member, 'edmund.hartley65@larkmoor.example');
  await member.goto('/groups/32/about');
  await member.getByRole('button', { name: 'Join', exact: true }).click();
  await expect(member.getByRole('button', { name: 'Pending' })).toBeVisible();

  await signIn(page, accounts.admin);
  const dialog = page.getByRole('dialog');
  const save = page.getByRole('button', { name: 'Save', exact: true });
  await page.goto('/groups/32/admin/approval');
  await page.getByRole('checkbox', { name: 'Edmund Hartley' }).press('Space');
  await page.getByRole('button', { name: 'Approve' }).click();
  const approved = stored(page, /\/set-status\//);
  await dialog.getByRole('button', { name: 'Approve' }).click();
  await approved;
  await expect(page.getByRole('row').filter({ hasText: 'Edmund Hartley' })).toHaveCount(0);

  await page.getByRole('link', { name: 'DETAILS', exact: true }).click();
  await page.getByLabel('Name of the group').fill('Regatta crew');
  await page.getByRole('link', { name: 'MEMBERS', exact: true }).click();
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await save.click();
  await expect(page.getByRole('heading', { name: 'Regatta crew', level: 1 })).toBeVisible();

  await member.goto('/groups/32/feed');
  await expect(member.getByRole('heading', { name: 'Regatta crew', level: 1 })).toBeVisible();
  const composer = member.getByRole('button', { name: 'What’s on your mind' });
  await composer.click();
  await member.locator('post-dialog').frameLocator('iframe').getByRole('textbox').fill('Who brings the megaphone?');

  await page.getByRole('link', { name: 'SETTINGS', exact: true }).click();
  await page.getByRole('button', { name: 'Alumni, Can post content on' }).click();
  await dialog.getByLabel('Feed').click();
  await dialog.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Alumni, Can post content on: Some' })).toBeVisible();

  const answer = member.waitForResponse(
    (response) => response.request().method() === 'POST' && response.url().endsWith('/groups/32/feed'),
  );
  await member.locator('post-dialog').getByRole('button', { name: 'Post', exact: true }).click();
  expect((await answer).status()).toBe(401);
  await member.goto('/groups/32/feed');
  await expect(member.getByRole('button', { name: 'Joined' })).toBeVisible();
  await expect(member.getByRole('heading', { name: 'Invite people to the group' })).toBeVisible();
  await expect(composer).toHaveCount(0);
});

test('groups come into another one and leave it', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/groups/22/admin/subgroups');
  const dialog = page.getByRole('dialog');
  const bookCircle = page.getByRole('article').filter({ hasText: 'Book circle' });
  await page.getByRole('combobox', { name: 'Choose groups' }).click();
  await dialog.getByRole('option', { name: 'Book circle' }).click();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await expect(dialog).toContainText('people who are not in Friends of the municipal library and reading room yet');
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(bookCircle).toBeVisible();
  await bookCircle.getByRole('button', { name: 'Remove from group' }).click();
  await dialog.getByRole('button', { name: 'Remove' }).click();
  await expect(bookCircle).toHaveCount(0);
});

test('whoever looks after the volunteer portal changes its initiatives and ends them', async ({ page }) => {
  await signIn(page, 'jonas.albrecht@larkmoor.example');
  await page.goto('/volunteer/admin/initiatives');
  const dialog = page.getByRole('dialog');
  await page.getByRole('link', { name: 'Edit Homework club' }).click();
  await expect(page.getByLabel('Name of the initiative')).toHaveValue('Homework club');

  await page.goto('/volunteer/admin/initiatives');
  const initiative = page.getByRole('article').filter({ hasText: 'Reading room evenings' });
  await initiative.getByRole('button', { name: 'Delete' }).click();
  await dialog.getByRole('button', { name: 'Delete' }).click();
  await expect(dialog).toHaveCount(0);
  await expect(initiative).toHaveCount(0);
  await page.reload();
  await expect(page.getByRole('article').filter({ hasText: 'River clean-up' })).toBeVisible();
  await expect(initiative).toHaveCount(0);
});

test('an initiative lets its members write to all of them', async ({ page, browser }) => {
  await signIn(page, 'jonas.albrecht@larkmoor.example');
  await page.goto('/volunteer/initiatives/4/admin/settings');
  await page.getByLabel('Every volunteer').check();
  const saved = stored(page, /\/extended-settings$/);
  await page.getByRole('button', { name: 'Save' }).first().click();
  await saved;

  const other = await browser.newPage();
  await signIn(other);
  await other.goto('/volunteer/initiatives/4');
  await other.getByRole('button', { name: 'Join' }).click();
  await other.locator('group-header').getByRole('link', { name: 'Messages' }).click();
  await other.getByRole('link', { name: 'Mailing lists' }).click();
  await other.getByRole('button', { name: 'Create list' }).click();
  await other.getByLabel('Name of the list').fill('Homework on Mondays');
  await other.locator('distribution-list-dialog').getByRole('button', { name: 'Create list' }).click();
  await expect(other.getByText('Homework on Mondays')).toBeVisible();
});
