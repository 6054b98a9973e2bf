import { readFileSync } from 'node:fs';
import { expect, test, type Page } from '@playwright/test';
import { accounts, notice, platform, signIn } from './community';

async function importNow(page: Page, what: string): Promise<void> {
  const begun = notice(page, `The ${what} are on their way`);
  await page.getByRole('button', { name: 'Import now' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Import now' }).click();
  await begun;
}

test('an administrator imports events from another site, field by field', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-events/import');
  await page.getByLabel('Address of the feed').fill(`${platform}/outside/feeds/nothing-here`);
  await page.getByRole('button', { name: 'Check the feed' }).click();
  await page.getByRole('dialog').getByRole('button').last().click();

  await page.getByRole('combobox', { name: 'Format' }).click();
  await page.getByRole('option', { name: 'JSON' }).click();
  await page.getByLabel('Address of the feed').fill(`${platform}/outside/feeds/events.json`);
  await page.getByRole('button', { name: 'Check the feed' }).click();
  await page.getByRole('combobox', { name: 'Element that holds one entry' }).click();
  await page.getByRole('option', { name: 'dates' }).click();
  const feedSaved = notice(page, 'The feed was saved');
  await page.locator('#feed-save').click();
  await feedSaved;

  const fields = { Name: 'headline', Description: 'body', 'Start date': 'begins', 'Time zone': 'UTC+01:00' };
  for (const [name, field] of Object.entries(fields)) {
    await page.getByRole('combobox', { name, exact: true }).selectOption(field);
  }
  const fieldsSaved = notice(page, 'The fields were saved');
  await page.locator('#feed-mappings-save').click();
  await fieldsSaved;
  await importNow(page, 'events');

  await page.getByRole('link', { name: 'History' }).click();
  await expect(page.getByRole('row').nth(1)).toContainText('2 events imported');
  await page.goto('/events');
  await expect(page.getByText('Open rehearsal of the town orchestra').first()).toBeVisible();
});

test('jobs of a known source need no more than an address; the report tells what is missing', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-jobs/import');
  const add = page.getByRole('button', { name: 'Add another feed' });
  await add.click();
  // One at a time: it goes when the new feed comes.
  await expect(add).toHaveCount(0);
  const feed = page.locator('feed-import-item').last();
  await feed.getByLabel('Address of the feed').fill(`${platform}/outside/feeds/jobs.rss`);
  await feed.getByRole('button', { name: 'Save' }).click();
  await importNow(page, 'jobs');

  await page.getByRole('link', { name: 'History' }).click();
  const run = page.getByRole('row').nth(1);
  await expect(run).toContainText('2 jobs imported');
  const download = page.waitForEvent('download');
  await run.getByRole('button', { name: 'Download' }).click();
  const report = await download;
  expect(report.suggestedFilename()).toMatch(/^job-report-\d+-manual\.csv$/);
  expect(readFileSync(await report.path(), 'utf8')).toContain(
    'Somebody for everything,failed,There is no CompanyName.',
  );

  await page.goto('/jobs');
  await page.getByRole('link', { name: 'Junior cartographer' }).click();
  const employersPage = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Apply' }).click();
  await employersPage;
});
