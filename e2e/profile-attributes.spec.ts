import { expect, test, type Page } from '@playwright/test';
import { accounts, signIn, stored } from './community';

const openPage = async (page: Page) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users/profile-attributes');
};

test('what an administrator asks for shows in registration and in the profile form', async ({ page, browser }) => {
  // Another try of the same journey finds what this one leaves behind.
  const [draft, club] = [`Boat club ${Date.now()}`, `Rowing club ${Date.now()}`];
  await openPage(page);
  const row = (name: string) => page.getByRole('row').filter({ has: page.getByText(name, { exact: true }) });
  const dialog = page.getByRole('dialog');
  const choose = async (name: string, action: string) => {
    await row(name).getByRole('button', { name: 'More' }).click();
    await page.getByRole('menuitem', { name: action }).click();
  };

  await page.getByRole('button', { name: 'Add attribute Interests' }).click();
  await dialog.getByRole('button', { name: 'Add' }).click();
  await expect(dialog.getByText('English is needed')).toBeVisible();
  await dialog.getByLabel('English').fill(draft);
  await dialog.getByLabel('Français').fill('Club d’aviron');
  await dialog.getByRole('button', { name: 'Add' }).click();

  await choose(draft, 'Upload list');
  const file = (list: string) => ({ name: 'clubs.csv', mimeType: 'text/csv', buffer: Buffer.from(list) });
  await page.locator('input[type=file]').setInputFiles(file('Title\r\nSculls\r\nEights\r\n'));
  const uploaded = stored(page, /CategoryFields\/Upload/);
  await dialog.getByRole('button', { name: 'Add' }).click();
  await uploaded;
  await choose(draft, 'Edit names');
  await dialog.getByLabel('English').fill(club);
  await dialog.getByRole('button', { name: 'Apply' }).click();
  await expect(row(club)).toBeVisible();

  // The switches of a new attribute reach the platform, those of one user type only.
  const mandatory = row(club).getByRole('switch', { name: 'Mandatory' });
  await page.getByLabel('Switches for').selectOption('Staff');
  const switched = stored(page, /CategoryFieldUserTypes/);
  await row(club).getByRole('switch', { name: 'In registration' }).click();
  await expect(mandatory).toBeDisabled();
  await switched;
  await page.reload();
  await expect(row(club).getByRole('switch', { name: 'In registration' })).toBeChecked();
  await page.getByLabel('Switches for').selectOption('Staff');
  await expect(row(club).getByRole('switch', { name: 'In registration' })).not.toBeChecked();

  const grips = page.getByRole('button', { name: /^Move / });
  const namesAbove = async () => {
    await expect(row(club)).toBeVisible();
    const names = await grips.evaluateAll((all) => all.map((grip) => grip.getAttribute('aria-label')));
    return names.slice(0, names.indexOf(`Move ${club}`));
  };
  const above = await namesAbove();
  const grip = row(club).getByRole('button', { name: `Move ${club}` });
  const moved = stored(page, /CategoryFields/);
  await grip.press('ArrowUp');
  await expect(grip).toBeFocused();
  await moved;
  await page.reload();
  expect(await namesAbove()).toEqual(above.slice(0, -1));

  const member = await (await browser.newContext()).newPage();
  await signIn(member, 'deepika.mehta126@larkmoor.example');
  await member.locator('#znHeaderProfileAvatar').click();
  await member.getByRole('link', { name: 'Edit profile' }).click();
  await member.getByRole('combobox', { name: club }).click();
  await expect(member.getByRole('option', { name: 'Eights' })).toBeVisible();

  await choose(club, 'Delete');
  const deleted = stored(page, /CategoryFields/);
  await dialog.getByRole('button', { name: 'Delete' }).click();
  await expect(row(club)).toHaveCount(0);
  await deleted;
  await member.reload();
  await expect(member.getByLabel('First name')).toBeVisible();
  await expect(member.getByRole('combobox', { name: club })).toHaveCount(0);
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
