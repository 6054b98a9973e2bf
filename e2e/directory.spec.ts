import { expect, test } from '@playwright/test';
import { notice, signIn } from './community';

test('a member finds people by name and filter, looks at the map, and comes back to the same list', async ({
  page,
}) => {
  await signIn(page);
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Directory', exact: true }).click();
  const names = page.locator('directory-user-card').getByRole('heading');
  await expect(names).toHaveCount(20);

  await page.getByRole('textbox', { name: 'Search', exact: true }).fill('engineer');
  await page.getByRole('combobox', { name: 'Affiliation' }).click();
  await page.getByRole('option', { name: 'Mentor' }).click();
  await page.keyboard.press('Escape');
  await expect(names.filter({ hasText: 'Amara Okonjo-Lindqvist' })).toBeVisible();
  const found = await names.allTextContents();

  await page.getByRole('button', { name: 'Map', exact: true }).click();
  const map = page.getByRole('region', { name: 'Map of members' });
  await map.getByRole('button', { name: 'Further away' }).click();
  await map
    .getByRole('button', { name: /member/ })
    .first()
    .click();
  await page.getByRole('button', { name: 'List', exact: true }).click();
  await expect(names).toHaveText(found);

  await names.filter({ hasText: 'Amara Okonjo-Lindqvist' }).click();
  await expect(page.getByRole('heading', { name: 'Amara Okonjo-Lindqvist', level: 1 })).toBeVisible();
  await page.goBack();
  await expect(names).toHaveText(found);
});

test('a member writes to somebody who has not joined yet', async ({ page }) => {
  await signIn(page);
  await page.goto('/directory');
  await page.locator('directory-user-card').getByRole('button', { name: 'Message' }).first().click();
  const dialog = page.getByRole('dialog');
  await expect(dialog.getByLabel('Subject')).toHaveValue(/Hannah Brightwater/);
  const sent = notice(page, 'Your message was sent');
  await dialog.getByRole('button', { name: 'Send' }).click();
  await sent;
  await expect(dialog).toHaveCount(0);
});
