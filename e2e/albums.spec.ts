import { expect, test } from '@playwright/test';
import { signIn } from './community';
import { picture } from './own-files';

test('a member makes an album of two photos, opens them and likes one', async ({ page }) => {
  await signIn(page, 'priya.raghunath@larkmoor.example');
  await page.goto('/photos-albums');
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Create an album' }).click();
  await (await chooser).setFiles([await picture(page, 'first.jpg'), await picture(page, 'second.jpg')]);

  await page.getByLabel('Album name').fill('Teal all over');
  await page.getByRole('button', { name: 'Publish album' }).click();
  await expect(page.getByRole('alert').filter({ hasText: 'Description' })).toBeVisible();
  await page.getByLabel('Description').fill('The lake, as we remember it.');
  await page.getByRole('button', { name: 'Publish album' }).click();
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByRole('link', { name: 'Teal all over' }).click();
  await expect(page.getByRole('heading', { name: 'Teal all over' })).toBeVisible();
  await expect(page.locator('photo')).toHaveCount(2);
  await page.getByRole('button', { name: 'Photo 1' }).click();
  const viewer = page.getByRole('dialog');
  await viewer.getByRole('button', { name: 'Next' }).click();
  const place = viewer.getByRole('status').first();
  await expect(place).toHaveText('Photo 2 / 2');
  await page.keyboard.press('ArrowLeft');
  await expect(place).toHaveText('Photo 1 / 2');
  await viewer.getByRole('img', { name: 'Photo' }).click();
  await page.keyboard.press('ArrowRight');
  await expect(place).toHaveText('Photo 2 / 2');
  await viewer.getByRole('button', { name: 'Like', exact: true }).click();
  await expect(viewer.getByText('1 Like')).toBeVisible();
});
