import { expect, test, type Page } from '@playwright/test';
import { accounts, signIn, signInHere, stored } from './community';

/** Finds a row by its name, ticks it and confirms what is to become of it. */
async function decide(page: Page, name: string, action: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Search' }).fill(name);
  await expect(page.getByRole('row')).toHaveCount(2);
  await page.getByRole('checkbox', { name, exact: true }).press('Space');
  await page.getByRole('button', { name: action, exact: true }).click();
  const decided = stored(page, /\/(user|groups\/status|Companies)\/\d$/);
  await page.getByRole('dialog').getByRole('button', { name: action, exact: true }).click();
  await expect(page.getByText('Nothing matches')).toBeVisible();
  await decided;
}

test('whom an administrator approves can post, and whom they deny stays outside', async ({ page, browser }) => {
  const [guest, stranger] = [await browser.newContext(), await browser.newContext()];
  const welcome = await guest.newPage();
  await welcome.goto('/');
  await signInHere(welcome, 'marisol.quintero@post.example');
  await expect(welcome.getByText('We compare your details')).toBeVisible();

  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users');
  await decide(page, 'Marisol Quintero', 'Approve');
  await decide(page, 'Otto Lindgren', 'Deny');
  await page.reload();
  await page.getByRole('textbox', { name: 'Search' }).fill('Lindgren');
  await expect(page.getByText('Nothing matches')).toBeVisible();

  const text = `Good to be here ${Date.now()}`;
  await signIn(welcome, 'marisol.quintero@post.example');
  // Whoever is new is asked first what to hear about.
  await welcome.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await welcome.getByRole('button', { name: 'What’s on your mind' }).click();
  await welcome.locator('post-dialog').frameLocator('iframe').getByRole('textbox').fill(text);
  await welcome.locator('post-dialog').getByRole('button', { name: 'Post', exact: true }).click();
  await expect(welcome.getByRole('article').filter({ hasText: text })).toBeVisible();

  const refused = await stranger.newPage();
  await refused.goto('/');
  await signInHere(refused, 'otto.lindgren@post.example');
  await expect(refused.getByText('We could not find you in the college records')).toBeVisible();
});

test('a look at a newcomer’s profile leaves the list as it was', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users');
  const search = page.getByRole('textbox', { name: 'Search' });
  const range = page.locator('.mat-mdc-paginator-range-label');
  const tick = (name: string) => page.getByRole('checkbox', { name, exact: true });
  const everybody = await range.textContent();
  await search.fill('a');
  await expect(range).not.toHaveText(everybody!);
  await tick('Sven Virtanen').press('Space');
  await page.getByRole('button', { name: 'Next' }).click();
  await tick('Qian Cai').press('Space');
  await page.getByRole('link', { name: 'Ciara McDermott' }).click();
  await expect(tick('Qian Cai')).toHaveCount(0);

  await page.goBack();
  await expect(tick('Qian Cai')).toBeChecked();
  await expect(page.getByText('2 selected')).toBeVisible();
  await expect(search).toHaveValue('a');
});

test('an approved group shows on the board, and companies get their own ids', async ({ page, browser }) => {
  const member = await (await browser.newContext()).newPage();
  await signIn(member);
  await member.goto('/groups');
  await expect(member.getByText('Slow cycling').first()).toBeVisible();
  const group = member.getByRole('link', { name: 'Beekeepers of the moor' });
  await expect(group).toHaveCount(0);

  await signIn(page, accounts.admin);
  await page.goto('/admin/manage-users/approval/pending-groups');
  await decide(page, 'Beekeepers of the moor', 'Approve');
  await member.reload();
  await expect(group).toBeVisible();

  await page.getByRole('combobox', { name: 'What waits for approval' }).selectOption('Companies');
  await page.getByRole('textbox', { name: 'Search' }).fill('quayside');
  const numbered = stored(page, /Companies\/ExternalId/);
  await page.getByLabel('ID: Quayside Kites').fill('QK-1');
  await page.getByLabel('ID: Quayside Books').fill('QK-1');
  await numbered;
  await page.getByLabel('ID: Quayside Books').blur();
  await expect(page.getByText('Already in use')).toBeVisible();
  const located = stored(page, /Companies\/Location/);
  await page.getByLabel('Location: Quayside Kites').fill('10 Rua Augusta, Lisbon');
  await page
    .getByRole('option', { name: /Lisbon/ })
    .first()
    .click();
  await expect(page.getByLabel('Location: Quayside Kites')).toHaveValue(/Lisbon/);
  await located;
  await page.reload();
  await page.getByRole('textbox', { name: 'Search' }).fill('quayside');
  await expect(page.getByLabel('ID: Quayside Kites')).toHaveValue('QK-1');
  await expect(page.getByLabel('ID: Quayside Books')).toHaveValue('');
  await expect(page.getByLabel('Location: Quayside Kites')).toHaveValue(/Lisbon/);
  await decide(page, 'Quayside Kites', 'Delete');
});
