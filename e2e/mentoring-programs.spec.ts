import { expect, test } from '@playwright/test';
import { accounts, signIn } from './community';

test('an administrator creates a program, its owner finds it, and it is deleted again', async ({ page, browser }) => {
  const name = 'Night school for lighthouse keepers';
  await signIn(page, accounts.admin);
  await page.goto('/admin/mentoring/programs');
  await page.getByRole('button', { name: 'Add a programme' }).click();
  await page.getByRole('button', { name: 'Create programme' }).click();
  await expect(page.getByRole('textbox', { name: 'Name' })).toBeFocused();
  await page.getByRole('textbox', { name: 'Name' }).fill(name);
  await page.locator('#owner-input').fill('Ingrid Sol');
  await page.getByRole('option', { name: 'Ingrid Solheim' }).click();
  await page.getByRole('combobox', { name: 'Mentor limit' }).click();
  await page.getByRole('option', { name: 'No limit' }).click();
  await page.getByRole('button', { name: 'Create programme' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Go to the programme' }).click();
  await expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Nobody takes part yet' })).toBeVisible();

  const owner = await (await browser.newContext()).newPage();
  await signIn(owner, 'ingrid.solheim@larkmoor.example');
  await owner.goto('/mentoring/programs');
  await owner.getByRole('link', { name }).click();
  await expect(owner.getByRole('heading', { name, level: 1 })).toBeVisible();

  await page.getByRole('link', { name: 'All programmes' }).click();
  const card = page.getByRole('article').filter({ hasText: name });
  await card.getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Edit programme' }).click();
  await expect(page.getByRole('combobox', { name: 'Mentor limit' })).toContainText('No limit');
  await page.getByRole('textbox', { name: 'Name' }).fill(`${name}, again`);
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'All programmes' }).click();
  await expect(card).toContainText('again');
  await card.getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Delete programme' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete programme' }).click();
  await expect(card).toHaveCount(0);
});

test('a member who runs a program takes somebody out and ends a relationship', async ({ page }) => {
  await signIn(page, 'jonas.albrecht@larkmoor.example');
  await page.goto('/mentoring/programs');
  await page.getByRole('link', { name: 'Back to work' }).click();

  const rows = page.locator('tbody').getByRole('row');
  const name = (await rows.first().locator('.name').textContent())!;
  await rows.filter({ hasText: name }).getByRole('checkbox').press('Space');
  await page.getByRole('region').getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(rows.filter({ hasText: name })).toHaveCount(0);
  await page.getByPlaceholder('Find somebody').fill(name);
  await expect(page.getByRole('heading', { name: 'Nothing found' })).toBeVisible();

  await page.getByRole('link', { name: 'Relationships' }).last().click();
  const pairs = page.locator('mentoring-program-matches-card');
  const details = pairs.filter({ hasText: 'Current' }).last().getByRole('button', { name: 'Details' });
  const pair = pairs.filter({ has: page.getByLabel((await details.getAttribute('aria-label'))!) });
  await pair.getByRole('button', { name: 'Details' }).click();
  await pair.getByRole('button', { name: 'End relationship' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'End relationship' }).click();
  await expect(pair).toContainText('Completed');
  await expect(pair.getByRole('checkbox')).toHaveCount(0);
  await page.reload();
  await expect(pair).toContainText('Completed');
});
