import { readFileSync } from 'node:fs';
import { expect, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

const platform = `http://localhost:${process.env['E2E_PLATFORM_PORT'] ?? 64600}`;

test('an administrator draws a survey and invites to it, and a member’s answers are in the table', async ({
  page,
  browser,
}) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/surveys');
  await page.getByRole('button', { name: 'New survey' }).click();
  const save = page.getByRole('button', { name: 'Save survey' });
  await save.click();
  const subject = page.getByLabel('Subject');
  await expect(subject).toBeFocused();
  await subject.fill('Who sings next year?');
  await save.click();
  const saveDesign = async () => {
    await page.getByRole('dialog').getByRole('button', { name: 'Back to the designer' }).click();
    await page.getByRole('button', { name: 'Save', exact: true }).click();
  };
  await saveDesign();
  await page.getByRole('textbox', { name: 'html' }).first().fill('The choir wants to know');
  await save.click();
  await saveDesign();
  await save.click();
  await page.getByRole('dialog').getByRole('button', { name: 'To the surveys' }).click();

  const survey = page.getByRole('listitem').filter({ hasText: 'Who sings next year?' });
  await survey.getByRole('button', { name: 'Share' }).click();
  await page.getByRole('menuitem', { name: 'Invite by e-mail' }).click();
  const invitation = page.locator('zn-message-user-dialog');
  await invitation.locator('#messageUserTestPanel summary').click();
  await invitation.locator('#messageUserMessagePanel summary').click();
  await invitation.getByRole('textbox', { name: 'Subject' }).fill('Two minutes for the choir');
  await invitation.frameLocator('iframe').getByRole('textbox').fill('We need tenors.');
  await invitation.getByLabel('Text of the button').fill('Answer now');
  await invitation.locator('email-list input').fill('choir@post.example ');
  const sentOut = stored(page, /messages\/test/);
  await invitation.getByRole('button', { name: 'Send test' }).click();
  await sentOut;

  const member = await (await browser.newContext({ serviceWorkers: 'block' })).newPage();
  await signIn(member);
  await member.goto(`${platform}/mail`);
  await member.getByRole('row', { name: 'Two minutes for the choir' }).getByRole('link').click();
  const address = await member.getByRole('link', { name: 'Answer now' }).getAttribute('href');
  // The form is of use before its pictures are there.
  await member.route(/\.jpg$/, () => undefined);
  await member.goto(address!, { waitUntil: 'commit' });
  const form = member.frameLocator('#survey-container');
  await expect(form.getByText('The choir wants to know')).toBeVisible();
  await form.locator('textarea').first().fill('100 % tenors & more "soup" = joy #1 + תודה');
  await form.getByRole('button').click();
  await expect(member).toHaveURL(/\/feed/);

  await page.reload();
  const download = page.waitForEvent('download');
  await survey.getByRole('button', { name: 'Download answers' }).click();
  const answers = readFileSync(await (await download).path(), 'utf8');
  expect(answers).toContain(accounts.member);
  expect(answers).toContain('100 % tenors & more ""soup"" = joy #1 + תודה');
});
