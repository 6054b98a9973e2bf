import { expect, test, type Page } from '@playwright/test';
import { accounts, signIn } from './community';

const openPage = async (page: Page) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users/profile-attributes');
};

test('what an administrator asks for shows in registration and in the profile form', async ({ page, browser }) => {
  await openPage(page);
  const row = (name: string) => page.getByRole('row').filter({ has: page.getByText(name, { exact: true }) });
  const dialog = page.getByRole('dialog');
  const choose = async (name: string, action: string) => {
    await row(name).getByRole('button', { name: 'More' }).click();
    await page.getByRole('menuitem', { name: action }).click();
  };

  await page.getByRole('button', { name: 'Add attribute Interests' }).click();
  await dialog.getByRole('button', { name: 'Add' }).click();
  await expect(dialog.getByText('English is required!')).toBeVisible();
  await dialog.getByLabel('English').fill('Boat club');
  await dialog.getByLabel('Français').fill('Club d’aviron');
  await dialog.getByRole('button', { name: 'Add' }).click();
  await expect(page.getByText('Added: Boat club')).toBeVisible();

  await choose('Boat club', 'Upload list');
  const file = (list: string) => ({ name: 'clubs.csv', mimeType: 'text/csv', buffer: Buffer.from(list) });
  await page.locator('input[type=file]').setInputFiles(file('Title\r\nSculls\r\nEights\r\n'));
  await dialog.getByRole('button', { name: 'Add' }).click();
  await expect(page.getByText('Saved', { exact: true })).toBeVisible();
  await choose('Boat club', 'Edit names');
  await dialog.getByLabel('English').fill('Rowing club');
  await dialog.getByRole('button', { name: 'Apply' }).click();
  await expect(row('Rowing club')).toBeVisible();

  // The switches of a new attribute reach the platform, those of one user type only.
  const mandatory = row('Rowing club').getByRole('switch', { name: 'Mandatory' });
  await page.getByLabel('Switches for').selectOption('Staff');
  await row('Rowing club').getByRole('switch', { name: 'In registration' }).click();
  await expect(mandatory).toBeDisabled();
  await page.reload();
  await expect(row('Rowing club').getByRole('switch', { name: 'In registration' })).toBeChecked();
  await page.getByLabel('Switches for').selectOption('Staff');
  await expect(row('Rowing club').getByRole('switch', { name: 'In registration' })).not.toBeChecked();

  const grip = row('Rowing club').getByRole('button', { name: 'Move Rowing club' });
  await grip.press('ArrowUp');
  await expect(grip).toBeFocused();
  await page.reload();
  const names = page.getByRole('button', { name: /^Move (Interests|Languages|Rowing club)/ });
  await expect(names).toHaveCount(3);
  await expect(names.nth(1)).toHaveAccessibleName('Move Rowing club');

  const member = await (await browser.newContext()).newPage();
  await signIn(member, 'deepika.mehta126@larkmoor.example');
  await member.locator('#znHeaderProfileAvatar').click();
  await member.getByRole('link', { name: 'Edit profile' }).click();
  await member.getByRole('combobox', { name: 'Rowing club' }).click();
  await expect(member.getByRole('option', { name: 'Eights' })).toBeVisible();

  await choose('Rowing club', 'Delete');
  await dialog.getByRole('button', { name: 'Delete' }).click();
  await expect(row('Rowing club')).toHaveCount(0);
  await member.reload();
  await expect(member.getByLabel('First name')).toBeVisible();
  await expect(member.getByRole('combobox', { name: 'Rowing club' })).toHaveCount(0);
});

test('a type that does not fit the answers of members, and what the platform refuses, go back', async ({ page }) => {
  await openPage(page);
  const type = page.getByLabel('Type: Other university');
  await type.selectOption('Single select');
  await page.getByRole('dialog').getByRole('button', { name: 'Approve' }).click();
  await expect(page.getByText('Members have written answers of their own')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
  await expect(type.locator('option:checked')).toHaveText('Free text');

  await page.route('**/CategoryFieldUserTypes/*', (route) => route.abort());
  const shown = page.getByRole('switch', { name: 'Other university: In profile' });
  await shown.click();
  await page.getByRole('dialog').getByRole('button').last().click();
  await expect(shown).toBeChecked();
});
