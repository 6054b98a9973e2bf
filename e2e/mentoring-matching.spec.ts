import { expect, test } from '@playwright/test';
import { accounts, signIn } from './community';

const program = '/admin/mentoring/programs/3f1c9a52-7d4e-4b1a-9c60-5d2e8f7a1b02';

test('an administrator finds a mentor for a mentee and brings the two together', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto(`${program}/matches/search`);
  await page.getByLabel('By hand').check();
  await page.getByRole('button', { name: 'Show matches' }).click();
  await page.getByRole('button', { name: 'Suggested mentors: Laurent Tessier' }).click();
  const suggestions = page.locator('match-seeker-card').filter({ hasText: 'Laurent Tessier' });
  const mentor = suggestions.getByRole('link', { name: 'Sylvie Beaumont' });
  await expect(mentor).toBeVisible();
  await suggestions.getByRole('button', { name: 'Match', exact: true }).first().click();

  await page.getByLabel('Start the relationship').check();
  await page.getByRole('button', { name: 'Continue' }).click();
  const subject = page.getByLabel('Subject').first();
  await expect(subject).toHaveValue('You have a new mentor');
  await subject.fill('');
  await page.getByRole('button', { name: 'Start the relationship' }).click();
  await expect(page.getByText('Please enter a subject (English)')).toBeVisible();
  await subject.fill('Sylvie is looking forward to you');
  await page.getByRole('button', { name: 'Start the relationship' }).click();
  await expect(page.getByRole('heading', { name: 'It has begun' })).toBeVisible();

  await page.getByRole('link', { name: 'Add another match' }).click();
  await expect(suggestions.getByRole('button', { name: 'Match', exact: true }).first()).toBeVisible();
  await expect(mentor).toBeHidden();
});

test('an administrator hears why people do not fit, and finds the choice as it was', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto(`${program}/matches/search`);
  for (const [side, name] of [
    ['Mentees', 'Gilad Shalev-Radebe'],
    ['Mentors', 'Tamsin Farrow'],
  ] as const) {
    const card = page.getByRole('group', { name: side, exact: true });
    await card.getByLabel('Certain people').check();
    await card.getByRole('combobox').fill(name.split(' ')[0]!);
    await page.getByRole('option', { name }).click();
  }
  await page.getByRole('button', { name: 'Show matches' }).click();
  const refusal = page.getByRole('dialog', { name: 'No match is possible' });
  await expect(refusal).toContainText('as many partners as they may have');
  await refusal.getByRole('button', { name: 'Back to the search' }).click();
  await expect(page.getByRole('group', { name: 'Mentees', exact: true })).toContainText('Gilad Shalev-Radebe');
});

test('an administrator adds somebody to a programme', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto(`${program}/users/search`);
  await page.getByRole('button', { name: 'Add people' }).click();
  await page
    .getByRole('dialog', { name: 'Add all available members?' })
    .getByRole('button', { name: 'Cancel' })
    .click();
  await page.getByLabel('Certain people').check();
  await page.getByRole('combobox').fill('Georgia');
  await page.getByRole('option', { name: 'Georgia Merriweather' }).click();
  await page.getByRole('button', { name: 'Add people' }).click();
  await expect(page.getByRole('dialog')).toContainText('1 member now takes part');
});
