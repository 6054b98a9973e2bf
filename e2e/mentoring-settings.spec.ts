import { expect, test } from '@playwright/test';
import { accounts, signIn } from './community';

test('an administrator writes a template, and a member starts a request from it', async ({ page, browser }) => {
  const subject = 'Three questions about film';
  await signIn(page, accounts.admin);
  await page.goto('/admin/mentoring/templates');
  await page.getByRole('link', { name: 'New template' }).click();
  await page.getByRole('radio', { name: 'Mentoring' }).check();
  await page.getByRole('checkbox', { name: 'Mentee' }).check();
  await page.getByRole('button', { name: 'Create template' }).click();
  await expect(page.getByText('Subject is needed')).toBeVisible();
  await page.getByRole('textbox', { name: 'Subject' }).fill(subject);
  await page.frameLocator('message-templates-create-edit iframe').getByRole('textbox').fill('How did you begin?');
  await page.getByRole('button', { name: 'Create template' }).click();
  await page.getByRole('button', { name: 'See all templates' }).click();
  await expect(page.getByRole('heading', { name: subject })).toBeVisible();

  const member = await (await browser.newContext()).newPage();
  await signIn(member);
  await member.goto('/user/6');
  await member.getByRole('button', { name: 'Request mentoring' }).click();
  const message = member.frameLocator('[role=dialog] iframe').getByRole('textbox');
  await message.fill('Dear Priya');
  for (const answer of ['Cancel', 'Discard changes']) {
    await expect(message).toHaveText('Dear Priya');
    await member.getByRole('combobox', { name: 'Start from a template' }).click();
    await member.getByRole('option', { name: subject }).click();
    const question = member.getByRole('dialog').filter({ hasText: 'Discard what you have written?' });
    await question.getByRole('button', { name: answer }).click();
  }
  await expect(message).toHaveText('How did you begin?');

  await page.getByRole('heading', { name: subject }).click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('heading', { name: subject })).toHaveCount(0);
});

test('an administrator plans the milestones of a program', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/mentoring/programs/3f1c9a52-7d4e-4b1a-9c60-5d2e8f7a1b03/milestones');
  await page.getByRole('link', { name: 'Add a milestone' }).click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Write a plan on one page');
  await page.getByRole('switch').check();
  await page.getByRole('spinbutton', { name: 'How long' }).fill('3');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await page.getByRole('button', { name: 'See all milestones' }).click();

  const milestone = page.getByRole('listitem').filter({ hasText: 'Write a plan on one page' });
  await expect(milestone).toContainText('3 days after the start');
  await milestone.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Edit milestone' }).click();
  await page.getByRole('radio', { name: 'On a fixed day' }).check();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Choose a day')).toBeVisible();
  await page.getByRole('switch').uncheck();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(milestone).toContainText('No reminder');

  await milestone.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Delete milestone' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('No milestones yet')).toBeVisible();
});

test('a new way to help reaches the members, and goes again', async ({ page, browser }) => {
  const option = 'A dog for the weekend';
  await signIn(page, accounts.admin);
  await page.goto('/admin/giving-back/willing-to-help');
  await page.getByRole('button', { name: 'Add' }).click();
  await page.getByRole('dialog').getByLabel('English').fill(option);
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  // The list shows it earlier than it is stored.
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const member = await (await browser.newContext()).newPage();
  await signIn(member);
  await member.goto('/user/1/edit');
  await expect(member.getByText(option).first()).toBeVisible();

  const row = page.getByRole('rowgroup').filter({ hasText: option });
  await row.getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('button', { name: option, exact: true })).toHaveCount(0);
});
