import { expect, test } from '@playwright/test';
import { accounts, notice, signIn } from './community';

test('a change of a member waits, is sent from the batch board, and the log tells what came of it', async ({
  page,
  browser,
}) => {
  await signIn(page, 'paige.beckett218@larkmoor.example');
  await page.locator('#znHeaderProfileAvatar').click();
  await page.getByRole('link', { name: 'Edit profile' }).click();
  await page.getByLabel('Job title').fill('Night ferry captain');
  await page.getByRole('button', { name: 'Save' }).click();
  await notice(page, 'Saved');

  const office = await (await browser.newContext()).newPage();
  await signIn(office, accounts.admin);
  await office.goto('/admin/crm/issues-logs');
  await office.getByLabel('Search').fill('Paige');
  const entry = office.getByRole('row').filter({ hasText: 'Night ferry captain' });
  await expect(entry).toContainText('Waiting');

  await office.goto('/admin/crm/settings/batch-processing');
  const change = office.getByRole('row').filter({ hasText: 'Night ferry captain' });
  await change.getByRole('checkbox').check({ force: true });
  await expect(async () => {
    // Nothing is sent while another journey renews the connection.
    const answer = office.waitForResponse('**/crm/sync-batch');
    await office.getByRole('button', { name: 'Sync', exact: true }).click();
    expect(await (await answer).json()).toMatchObject({ content: { data: true } });
  }).toPass({ timeout: 30_000 });
  await expect(change).toHaveCount(0);

  await office.goto('/admin/crm/issues-logs');
  await office.getByLabel('Search').fill('Paige');
  await office.getByRole('button', { name: 'Done' }).click();
  await expect(entry).toContainText('Done');
  await entry.getByRole('link').first().click();
  await expect(office.getByRole('heading', { name: 'Paige Beckett' })).toBeVisible();
  await office.goBack();
  await expect(entry).toContainText('Done');
  await expect(office.getByRole('button', { name: /Done \(\d+\)/, pressed: true })).toBeVisible();
  await office.getByRole('button', { name: 'Send me the list' }).click();
  await expect(office.getByRole('dialog')).toContainText('by e-mail');
});
