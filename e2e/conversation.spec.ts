import { expect, type Page, test } from '@playwright/test';
import { accounts, signIn } from './community';

const TITLE = 'First alumni hike of the season';

test('two members talk below a post, each in a browser of their own', async ({ browser }) => {
  const openFeed = async (email: string): Promise<Page> => {
    const page = await (await browser.newContext()).newPage();
    await signIn(page, email);
    return page;
  };
  const hannah = await openFeed(accounts.member);
  const ruth = await openFeed(accounts.admin);
  const post = (page: Page) => page.getByRole('article').filter({ hasText: TITLE });
  const comment = (page: Page) => post(page).locator('feed-item-comment').filter({ hasText: 'Count me in' }).first();

  await post(hannah).scrollIntoViewIfNeeded();
  await post(hannah).getByLabel('Write a comment').pressSequentially('Count me in! And you, @Ruth');
  await hannah.getByRole('option', { name: 'Ruth Pemberley-Cho' }).click();
  await post(hannah).getByRole('button', { name: 'Send' }).click();
  await expect(comment(hannah).getByRole('link', { name: '@Ruth Pemberley-Cho' })).toBeVisible();

  await ruth.getByRole('button', { name: 'Notifications' }).click();
  await ruth.getByText('Hannah Brightwater mentioned you').first().click();
  await expect(ruth).toHaveURL(/\/feed\/\d+/);
  await comment(ruth).getByRole('button', { name: 'Like', exact: true }).first().click();
  await expect(comment(ruth).getByText('1 Like')).toBeVisible();
  await comment(ruth).getByRole('button', { name: 'Reply' }).first().click();
  await ruth.getByLabel('Write a reply').fill('Only if it is flatter');
  await comment(ruth).getByRole('button', { name: 'Send' }).click();
  await expect(comment(ruth).getByText('1 Reply')).toBeVisible();

  await hannah.reload();
  await post(hannah).scrollIntoViewIfNeeded();
  await expect(comment(hannah)).toContainText('Only if it is flatter');
  await comment(hannah).getByRole('button', { name: 'More' }).first().click();
  await hannah.getByRole('menuitem', { name: 'Delete' }).click();
  await hannah.getByRole('button', { name: 'Delete' }).click();
  await expect(comment(hannah)).toHaveCount(0);
});
