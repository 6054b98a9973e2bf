import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a member finds a job by a filter and applies with a file', async ({ page }) => {
  await signIn(page);
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Jobs', exact: true }).click();
  const board = page.getByRole('region', { name: 'Jobs' });
  await expect(board.getByRole('article')).toHaveCount(6);
  await page.getByRole('button', { name: 'See all' }).click();
  await expect(board.getByRole('article').nth(20)).toBeAttached();

  await page.getByRole('combobox', { name: 'Industry' }).click();
  await page.getByRole('option', { name: 'Engineering' }).click();
  await page.keyboard.press('Escape');
  await page.getByLabel('Location').fill('Holm');
  await page.getByRole('option', { name: 'Holmwick' }).first().click();
  await expect(board.getByRole('article')).toHaveCount(1);
  await board.getByRole('link', { name: 'Junior bridge inspector' }).click();

  await page.getByRole('button', { name: 'Apply' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Apply' }).click();
  await expect(dialog.getByRole('alert')).toContainText('Write a few words');
  await dialog.locator('#job-apply-cv-file-input').setInputFiles({
    name: 'hannah.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  });
  await dialog.getByRole('button', { name: 'Apply' }).click();
  await expect(dialog).toHaveCount(0);
});

test('a member posts a job for a known company, changes it, and deletes it', async ({ page }) => {
  const title = 'Keeper of the second lighthouse';
  await signIn(page);
  await page.goto('/jobs');
  await page.locator('app-jobs').getByRole('link', { name: 'Post a job' }).click();
  await page.getByRole('combobox', { name: 'Company' }).fill('lighthouse');
  await page.getByRole('option', { name: 'Lighthouse Ferries, Auckland' }).click();
  await expect(page.getByLabel('Company website')).toHaveValue(/lighthouseferries/);
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await expect(page.getByRole('textbox', { name: 'Title' })).toBeFocused();
  await page.getByRole('textbox', { name: 'Title' }).fill(title);
  await page.frameLocator('job-form iframe').getByRole('textbox').fill('One lamp, many stairs.');
  await page.getByRole('button', { name: 'Post', exact: true }).click();

  await page.getByRole('link', { name: title }).click();
  await expect(page.getByText('One lamp, many stairs.')).toBeVisible();
  await expect(page.getByText('Auckland, New Zealand').first()).toBeVisible();
  await page.getByRole('link', { name: 'Edit' }).click();
  await expect(page).toHaveURL(/\/edit/);
  await page.reload();
  await page.getByRole('textbox', { name: 'Title' }).fill(`${title}, part time`);
  await page.getByRole('button', { name: 'Save' }).click();

  await page.getByRole('link', { name: `${title}, part time` }).click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page).toHaveURL(/\/jobs$/);
  await expect(page.getByRole('article').first()).toBeVisible();
  await expect(page.getByRole('link', { name: title })).toHaveCount(0);
});
