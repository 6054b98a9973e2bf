import { expect, test } from '@playwright/test';
import { accounts, choosePerson, signIn } from './community';
import { picture } from './own-files';

test('somebody finds a group by its label and its name', async ({ page }) => {
  await signIn(page);
  await page.goto('/groups');
  const found = page.locator('groups-list').getByRole('link');
  await page.getByRole('button', { name: 'Music' }).click();
  await expect(found).toHaveText(['Chamber music weekend']);
  await page.getByRole('button', { name: 'Music' }).click();
  await page.getByRole('textbox', { name: 'Search' }).fill('chess');
  await expect(found).toHaveText(['Chess by post']);
  await found.click();
  await expect(page).toHaveURL(/\/groups\/\d+\/about$/);
});

test('an administrator creates a group in three steps and sees it on the board', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/groups');
  await page.getByRole('link', { name: 'New group' }).click();
  const goOn = page.getByRole('button', { name: 'Continue' });
  await goOn.click();
  await expect(page.getByLabel('Name of the group')).toBeFocused();
  await page.getByLabel('Name of the group').fill('Kite makers');
  await page.frameLocator('iframe').getByRole('textbox').fill('Paper, string and wind.');
  const section = page.locator('section').filter({ has: page.getByRole('heading', { name: 'Picture' }) });
  await section.getByRole('button', { name: 'Upload photo' }).click();
  const dialog = page.getByRole('dialog', { name: 'Choose a picture' });
  await dialog.locator('input[type=file]').setInputFiles(await picture(page, 'kite.jpg'));
  await dialog.getByRole('button', { name: 'Apply' }).click();
  await goOn.click();

  // Enter takes the suggestion that the arrow keys have reached, and otherwise what was typed.
  const label = page.getByRole('combobox', { name: 'New label' });
  await label.pressSequentially('spo');
  await page.getByRole('option', { name: 'Sport' }).waitFor();
  await label.press('ArrowDown');
  await label.press('Enter');
  await label.fill('Crafts');
  await label.press('Enter');
  await goOn.click();

  await choosePerson(page.getByRole('combobox', { name: 'Name' }), 'Hannah Brightwater');
  const create = page.getByRole('button', { name: 'Create the group' });
  await page.route('**/groups', (route) => route.abort(), { times: 1 });
  await create.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await page.getByRole('link', { name: 'Cancel' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await create.click();

  await expect(page).toHaveURL(/\/groups$/);
  const card = page.locator('group-cards-list article').filter({ hasText: 'Kite makers' });
  await expect(card).toContainText('Sport');
  await expect(card).toContainText('Crafts');
  await expect(card.locator('img')).toHaveAttribute('src', /\/uploads\//);
  await card.getByRole('link').click();
  await expect(page.getByRole('heading', { name: 'Kite makers', level: 1 })).toBeVisible();
});
