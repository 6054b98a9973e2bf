import { expect, type Locator, type Page, test } from '@playwright/test';
import { accounts, signIn } from './community';

const cardOf = (page: Page, heading: string): Locator =>
  page.locator('analytics-card').filter({ has: page.getByRole('heading', { name: heading, exact: true }) });

test('the mentoring report can be narrowed down and taken away', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/analytics/mentoring');
  const status = cardOf(page, 'Relationships by status');
  await status.getByText('Denied', { exact: true }).first().click();
  await expect(status.getByRole('radio', { name: 'Denied' })).toBeChecked();
  await expect(status.getByRole('row').nth(1)).toContainText('Denied');

  const potential = cardOf(page, 'Mentoring potential');
  await potential.locator('label', { hasText: 'Location' }).click();
  await potential.locator('label', { hasText: 'Mentees' }).click();
  await expect(potential.getByRole('columnheader', { name: 'Potential mentees' })).toBeVisible();
  const download = page.waitForEvent('download');
  await potential.getByRole('button', { name: 'Download the file' }).click();
  expect((await download).suggestedFilename()).toBe('mentees-location-potential.csv');

  const all = status.locator('platform-card').first().locator('b');
  const sinceSummer = Number(await all.innerText());
  await page.getByRole('button', { name: 'Calendar' }).last().click();
  const calendar = page.locator('mat-calendar');
  await calendar.getByRole('button', { name: 'Previous' }).click();
  await calendar.getByRole('gridcell').getByText('1', { exact: true }).click();
  await expect.poll(async () => Number(await all.innerText())).toBeLessThan(sinceSummer);
});

test('the report of a program counts a milestone that somebody completes', async ({ page, browser }) => {
  const total = cardOf(page, 'Completed so far').locator('.stat');
  const countMilestones = async (): Promise<number> => {
    await page.goto('/mentoring/programs/3f1c9a52-7d4e-4b1a-9c60-5d2e8f7a1b01/analytics');
    await page.getByRole('button', { name: 'Milestones' }).click();
    return Number(await total.innerText());
  };
  // One of the two who run the program.
  await signIn(page);
  const before = await countMilestones();

  const mentee = await (await browser.newContext()).newPage();
  await signIn(mentee, 'grainne.mcdermott363@larkmoor.example');
  await mentee.goto('/mentoring/relationships/current');
  const relationship = mentee.getByRole('article').filter({ hasText: 'Peng Ma-Banerjee' });
  await relationship.getByRole('button', { name: 'See details' }).click();
  const milestone = relationship.getByRole('listitem').filter({ hasText: 'Shadow a team meeting' });
  await milestone.getByText('Shadow a team meeting').click();
  await milestone.getByRole('checkbox').click();
  // They are congratulated once it is stored.
  await expect(mentee.getByRole('dialog').filter({ hasText: 'One more milestone' })).toBeVisible();

  expect(await countMilestones()).toBe(before + 1);
});
