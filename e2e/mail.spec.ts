import { readFileSync } from 'node:fs';
import { expect, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

const platform = `http://localhost:${process.env['E2E_PLATFORM_PORT'] ?? 64600}`;

test('an administrator writes to a mailing list: the number confirmed is the number sent', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/mail/mailing-lists');
  await page.getByRole('button', { name: 'Create list' }).click();
  const dialog = page.locator('distribution-list-dialog');
  await dialog.getByLabel('Name of the list').fill('Students');
  // Only people of the records: no other journey reads their mail.
  const answers = dialog.getByRole('combobox', { name: 'Any of these' });
  await answers.first().click();
  await page.getByRole('listbox').getByRole('option', { name: 'Registered members' }).click();
  await page.keyboard.press('Escape');
  await dialog.getByRole('combobox', { name: 'Filter' }).selectOption('Affiliation');
  await expect(answers).toHaveCount(2);
  await answers.last().click();
  await page.getByRole('listbox').getByRole('option', { name: 'Mentor' }).click();
  await page.keyboard.press('Escape');
  await dialog.getByRole('button', { name: 'Create list' }).click();
  await page.getByRole('dialog').filter({ hasText: 'called “Students”' }).getByRole('button').last().click();
  await dialog.getByLabel('Name of the list').fill('Mentors of tomorrow');
  await dialog.getByRole('button', { name: 'Create list' }).click();
  await expect(dialog).toBeHidden();

  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download the recipients: Mentors of tomorrow' }).click();
  const addresses = readFileSync(await (await download).path(), 'utf8').match(/\S+@post\.example/g)!;
  expect(addresses.length).toBeGreaterThan(2);

  await page.goto('/admin/mail/message-users');
  await page.locator('#messageUserSendButton').click();
  await page.getByRole('combobox', { name: 'Choose a mailing list' }).selectOption('Mentors of tomorrow');
  await page.getByRole('textbox', { name: 'Subject' }).fill('#FirstName#, somebody needs your advice');
  await page.frameLocator('message-texts iframe').getByRole('textbox').fill('Two hours a month are enough.');
  await page.getByLabel('Address for replies').fill('alumni@larkmoor.example');
  await page.locator('#messageUserSendButton').click();

  const preview = page.locator('email-preview-dialog');
  await expect(preview).toContainText(`People who will receive it: ${addresses.length}`);
  await expect(preview.frameLocator('iframe').getByText('Two hours a month are enough.')).toBeVisible();
  const sentOut = stored(page, /\/admin-messages$/);
  await preview.getByRole('button', { name: 'Send now' }).click();
  await sentOut;

  await page.goto(`${platform}/mail`);
  const mails = page.getByRole('row', { name: 'somebody needs your advice' });
  await expect(mails).toHaveCount(addresses.length);
  await mails.first().getByRole('link').click();
  await expect(page.getByText('Two hours a month are enough.')).toBeVisible();

  await page.goto('/admin/mail/mailing-lists');
  const sent = page.getByRole('button', { name: 'Sent messages: Mentors of tomorrow' });
  // The new list stands at the end of a long list.
  await page.mouse.wheel(0, 5000);
  await sent.click();
  await expect(page.getByText('#FirstName#, somebody needs your advice')).toBeVisible();
});

test('what is written for one group stays with it, and is found again', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/groups/20/messaging');
  await page.locator('#messageUserMessagePanel summary').click();
  await page.getByRole('textbox', { name: 'Subject' }).fill('We arrive. Eventually.');
  await page.getByRole('button', { name: 'עברית' }).click();
  await expect(page.getByText(/Draft saved at/)).toBeVisible();

  await page.goto('/admin/mail/message-users');
  await page.locator('#messageUserMessagePanel summary').click();
  await expect(page.getByRole('textbox', { name: 'Subject' })).not.toHaveValue('We arrive. Eventually.');
  await page.goto('/groups/20/messaging');
  await expect(page.locator('#messageUserRecipientsPanel summary')).toContainText('Everybody in the group');
  await page.locator('#messageUserMessagePanel summary').click();
  await expect(page.getByRole('textbox', { name: 'Subject' })).toHaveValue('We arrive. Eventually.');
});
