import { expect, test } from '@playwright/test';
import { accounts, notice, signIn } from './community';
import { picture } from './own-files';

test('a member shows a business, an administrator approves and promotes it, and others find it', async ({
  page,
  browser,
}) => {
  test.slow();
  const name = 'Kettle & Keel';
  await signIn(page);
  await page.goto('/business-hub');
  await page.getByRole('link', { name: 'Show your business' }).click();

  await page.getByRole('button', { name: 'Post' }).click();
  await expect(page.getByRole('alert').filter({ hasText: 'Name' })).toBeVisible();
  await page.getByLabel('Name', { exact: false }).first().fill(name);
  await page.getByRole('combobox', { name: 'Category' }).click();
  await page.getByRole('option', { name: 'Boats and water' }).click();
  await page.getByLabel('In one line').fill('Tea on the water');
  await page.getByLabel('The offer in a few words').fill('Free biscuit');
  await page.getByLabel('Address of the offer').fill('kettle-keel.example/biscuit');
  await page.getByLabel('Location').fill('Larkmoor');
  await page
    .getByRole('option', { name: /Larkmoor/ })
    .first()
    .click();
  const cover = page.locator('zn-image-input');
  await cover.getByRole('button', { name: 'Upload photo' }).click();
  await cover.locator('input[type=file]').setInputFiles(await picture(page, 'pier.jpg'));
  await cover.getByRole('button', { name: 'Apply' }).click();
  await page.getByRole('button', { name: 'Post' }).click();
  await page.getByRole('button', { name: 'Show it to me' }).click();
  await expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
  await expect(page.getByText('Waits for approval')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Picture' })).toHaveAttribute('src', /uploads/);
  const address = new URL(page.url()).pathname;

  const office = await (await browser.newContext()).newPage();
  await signIn(office, accounts.admin);
  await office.goto(address);
  await office.getByRole('button', { name: 'Approve' }).click();
  await office.getByRole('dialog').getByRole('button', { name: 'Approve' }).click();
  const promotion = notice(office, `${name} is promoted`);
  await office.getByRole('switch', { name: 'Promote this business' }).check();
  await promotion;

  const friend = await (await browser.newContext()).newPage();
  await signIn(friend, 'priya.raghunath@larkmoor.example');
  await friend.goto('/business-hub');
  await friend.getByLabel('What are you looking for?').click();
  await friend.getByRole('option', { name: 'Boats and water' }).click();
  const promoted = friend.locator('section').filter({ hasText: 'Promoted businesses' });
  await expect(promoted.locator('business-list-item')).toHaveCount(1);
  await expect(promoted).toContainText('Free biscuit');
  await friend.getByLabel('What are you looking for?').fill('kettle');
  await expect(friend.locator('business-list-item')).toHaveCount(1);
  const map = friend.getByRole('region', { name: 'Businesses' });
  await map.getByRole('button', { name }).click();
  await map.getByRole('link', { name }).click();
  await expect(friend.getByRole('link', { name: 'See the offer' })).toHaveAttribute(
    'href',
    'http://kettle-keel.example/biscuit',
  );
});
