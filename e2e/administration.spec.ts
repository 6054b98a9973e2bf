import { expect, test } from '@playwright/test';
import { accounts, notice, signIn, stored } from './community';

test('the way into the administration, and to pages that need room', async ({ page }) => {
  await signIn(page, accounts.admin);
  const adminView = page.getByRole('link', { name: 'ADMIN VIEW' });
  await page.route('**/Crm/type', (route) => route.abort());
  await adminView.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('heading', { name: 'Feed', level: 1 })).toBeVisible();
  await page.unroute('**/Crm/type');
  await adminView.click();
  await expect(page).toHaveURL(/\/admin\/analytics\/engagement$/);

  await expect(page.getByRole('link', { name: 'Solvane' })).toBeVisible();
  await page.getByRole('link', { name: 'Badges' }).click();
  const newBadge = page.getByRole('button', { name: 'New badge' });
  await expect(newBadge).toBeVisible();
  await page.setViewportSize({ width: 1024, height: 900 });
  await page.reload();
  await expect(page.getByText('This page needs a wider window')).toBeVisible();
  await page.setViewportSize({ width: 1025, height: 900 });
  await expect(newBadge).toBeVisible();
  await page.getByRole('link', { name: 'Larkmoor College' }).click();
  await expect(page).toHaveURL(/\/feed$/);
});

test('what an administrator changes in the automatic cards shows in the feed', async ({ page, browser }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/settings/automatic-widgets');

  const links = page.locator('zn-social-media');
  await links.getByRole('button', { name: 'Add: Twitter' }).click();
  const twitter = links.getByRole('group', { name: 'Twitter' });
  await twitter.getByLabel('Link').fill('not an address');
  await expect(links.getByRole('button', { name: 'Save' })).toBeDisabled();
  await twitter.getByLabel('Link').fill('https://twitter.com/larkmoor_new');
  const told = notice(page, 'Saved');
  await links.getByRole('button', { name: 'Save' }).click();
  await told;

  const donation = page.locator('zn-donation');
  await donation.getByLabel('Heading').fill('A roof for the boathouse');
  const reworded = stored(page, /Settings\/Donation/);
  await donation.getByRole('button', { name: 'Save' }).click();
  await reworded;

  // What the platform refuses is not shown as if it were done.
  await page.route('**/Horizontal/Settings', (route) => route.abort());
  await page.getByRole('switch', { name: 'New members' }).click();
  await page.getByRole('dialog').getByRole('button').last().click();
  await expect(page.getByRole('switch', { name: 'New members' })).toBeChecked();
  await page.unroute('**/Horizontal/Settings');
  // Other journeys wait for the new members.
  const saved = stored(page, /\/Horizontal\/Settings$/);
  await page.getByRole('switch', { name: 'Who is online' }).click();
  await saved;

  const member = await (await browser.newContext()).newPage();
  await signIn(member);
  await expect(member.getByRole('heading', { name: 'A roof for the boathouse' }).first()).toBeVisible();
  await expect(member.getByRole('region', { name: /Twitter/ }).first()).toBeVisible();
  const online = member.getByRole('heading', { name: 'Who’s online' });
  await expect(online).toHaveCount(0);

  const shown = stored(page, /Horizontal\/Settings/);
  await page.getByRole('switch', { name: 'Who is online' }).click();
  await shown;
  await member.reload();
  await expect(online).toBeVisible();
});

test('video meetings need the secret again for every change', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/settings/general');
  const card = page.locator('video-integration');
  const save = card.getByRole('button', { name: 'Save and verify' });
  await card.getByText('Video meetings').click();
  await card.getByLabel('Client ID').fill('another-client');
  await expect(card.getByText('Please type this in')).toBeVisible();
  await expect(save).toBeDisabled();
  await card.getByLabel('Client secret').fill('wrong');
  await save.click();
  await expect(card.getByRole('alert')).toContainText('refused');
  await card.getByLabel('Client secret').fill('a-long-secret');
  await save.click();
  await expect(card.getByText('check_circle_outline')).toHaveCount(3);
  await page.reload();
  await expect(card.getByLabel('Client ID')).toHaveValue('another-client');
});

test('the business directory keeps its settings and its categories', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/business-directory');
  const approval = page.getByRole('switch', { name: 'wait for your approval' });
  await approval.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(approval).toBeChecked();

  await page.getByLabel('Address of the payment page').fill('https://pay.larkmoor.example/?a=1&b=2');
  const told = notice(page, 'Saved');
  await page.getByRole('button', { name: 'Save' }).click();
  await told;

  // Another journey needs the second one.
  const list = 'Category\r\nBeekeeping\r\nBoats and water\r\n';
  const file = { name: 'trades.csv', mimeType: 'text/csv', buffer: Buffer.from(list) };
  await page.locator('input[type=file]').setInputFiles(file);
  await page.getByRole('dialog').getByRole('button', { name: 'Replace' }).click();
  const replaced = stored(page, /categories\/file/);
  await page.getByRole('dialog').getByRole('button', { name: 'Replace the list' }).click();
  await replaced;
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download list' }).click();
  const chunks: Buffer[] = [];
  for await (const chunk of await (await download).createReadStream()) {
    chunks.push(chunk as Buffer);
  }
  expect(Buffer.concat(chunks).toString()).toContain('Category\r\nBeekeeping');

  await page.reload();
  await expect(page.getByLabel('Address of the payment page')).toHaveValue('https://pay.larkmoor.example/?a=1&b=2');
});
