import { expect, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

const platform = `http://localhost:${process.env['E2E_PLATFORM_PORT'] ?? 64600}`;

test('the digest goes out as previewed, only to the lists chosen, and stands in the history', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/mail/digest/schedule');
  // Only people of the records: no other journey reads their mail.
  await page.getByRole('radio', { name: 'Mailing lists' }).check();
  await page.getByRole('combobox', { name: 'Choose a mailing list' }).click();
  await page.getByRole('listbox').getByRole('option', { name: 'Not registered yet' }).click();
  await page.keyboard.press('Escape');
  const back = page.getByRole('main').getByRole('link', { name: 'Activity digest' });
  await back.click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  const save = page.getByRole('button', { name: 'Save' });
  const scheduled = stored(page, /digests\/schedule/);
  await save.click();
  await scheduled;
  await expect(save).toBeEnabled();
  await back.click();

  await page.getByRole('textbox', { name: 'Subject' }).fill('The boathouse is green');
  const design = page.locator('zn-bee-plugin');
  await design.getByRole('textbox', { name: 'text' }).first().fill('Since Thursday');
  await expect(page.getByRole('button', { name: 'Send digest now' })).toBeDisabled();
  await design.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Send digest now' })).toBeEnabled();

  await page.getByRole('textbox', { name: 'E-mail' }).fill('first.reader@post.example');
  const previewed = stored(page, /digests\/preview/);
  await page.getByRole('button', { name: 'Send preview' }).click();
  await previewed;
  await page.getByRole('button', { name: 'Send digest now' }).click();
  const sentOut = stored(page, /digests\/send-now/);
  await page.getByRole('dialog').getByRole('button', { name: 'Send' }).click();
  await page.getByRole('dialog').filter({ hasText: 'on its way' }).getByRole('button').click();
  await sentOut;

  await page.goto('/admin/mail/history');
  const sent = page.getByRole('row', { name: 'The boathouse is green' });
  const count = Number(await sent.locator('.more').textContent());
  expect(count).toBeGreaterThan(10);
  await sent.getByRole('button', { name: /^Preview/ }).click();
  await expect(page.getByRole('dialog').getByText('Since Thursday')).toBeVisible();

  await page.goto(`${platform}/mail`);
  const mails = page.getByRole('row', { name: 'The boathouse is green' });
  await expect(mails).toHaveCount(count + 1);
  await expect(mails.filter({ hasText: '@larkmoor.example' })).toHaveCount(0);
  await mails.filter({ hasText: 'first.reader' }).getByRole('link').click();
  await expect(page.getByText('Since Thursday')).toBeVisible();
});
