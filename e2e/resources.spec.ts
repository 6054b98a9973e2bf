import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a member finds a folder of the group by its label and adds a file, which another one opens', async ({
  page,
  browser,
}) => {
  await signIn(page);
  await page.goto('/groups/5/resources');
  await page.getByRole('button', { name: 'Regatta', exact: true }).click();
  await expect(page.locator('folder-board-card')).toHaveText([/Race days/]);
  await page.getByRole('link', { name: 'Race days', exact: true }).click();

  await page.getByRole('button', { name: 'Add file' }).first().click();
  await page.getByRole('button', { name: 'Post' }).click();
  await expect(page.getByRole('alert')).toContainText('File name');
  const file = { name: 'Sandwiches.csv', mimeType: 'text/csv', buffer: Buffer.from('cheese,12\n') };
  await page.getByLabel('Choose a file').setInputFiles(file);
  await expect(page.getByLabel('File name')).toHaveValue('Sandwiches');
  await page.getByLabel('File name').fill('Sandwiches, final count');
  await page.getByRole('button', { name: 'Post' }).click();
  await expect(page.getByRole('button', { name: 'Sandwiches, final count', exact: true })).toBeVisible();

  // Whoever stops to think while typing goes on where they were.
  const search = page.getByRole('textbox', { name: 'Search' });
  await search.click();
  for (const letter of 'sand') {
    const found = page.waitForResponse(/searchText=/);
    await page.keyboard.type(letter);
    await found;
  }
  await expect(search).toHaveValue('sand');

  const other = await (await browser.newContext()).newPage();
  await signIn(other, 'priya.raghunath@larkmoor.example');
  await other.goto('/groups/5/resources?searchText=sandwiches');
  const download = other.waitForEvent('download');
  await other.getByRole('button', { name: 'Sandwiches, final count', exact: true }).click();
  expect((await download).suggestedFilename()).toBe('Sandwiches.csv');

  // Only who added it changes it.
  await expect(other.getByRole('button', { name: 'More' })).toHaveCount(0);
  const resource = page.locator('single-resource-view').filter({ hasText: 'Sandwiches, final count' });
  await resource.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await page.getByRole('dialog').getByLabel('File name').fill('Sandwiches, all eaten');
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Sandwiches, all eaten', exact: true })).toBeVisible();
});

test('a member makes a folder, changes its cover, and deletes it', async ({ page }) => {
  await signIn(page);
  await page.goto('/resources');
  await page.getByRole('link', { name: 'New folder' }).click();
  await page.getByLabel('Folder name').fill('Knots');
  await page.getByRole('button', { name: 'Create folder' }).click();
  await expect(page.getByRole('alert')).toContainText('Cover picture');
  await page.getByText('Create a cover').click();
  await page.getByTitle('all inclusive').click();
  await page.getByRole('button', { name: 'Create folder' }).click();
  await expect(page.getByRole('heading', { name: 'Knots', level: 1 })).toBeVisible();

  await page.getByRole('link', { name: 'All resources' }).click();
  const card = page.locator('grid-view-card').filter({ hasText: 'Knots' });
  await card.hover();
  await card.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await page.getByText('One of ours').click();
  // The row of pictures leaves a phone's page as wide as the phone.
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(() => page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  await page.setViewportSize({ width: 1440, height: 900 });
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(card.getByRole('presentation').first()).toHaveAttribute('src', /Folder\.svg$/);

  await card.hover();
  await card.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(card).toHaveCount(0);
});
