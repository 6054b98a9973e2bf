import { expect, type Locator, test } from '@playwright/test';
import { signIn } from './community';

// The platform counts by days in UTC.
test.use({ timezoneId: 'UTC' });

const numberIn = async (place: Locator): Promise<number> => Number((await place.innerText()).replace(/\D/g, ''));

test('who looks after a premium group sees it grow; others do not see its figures', async ({ page, browser }) => {
  test.slow();
  await signIn(page, 'kenji.watarai@larkmoor.example');
  // They have earned a badge, and are told so at their first visit.
  const praise = page.getByRole('dialog', { name: 'Great job!' });
  await page.addLocatorHandler(praise, () => praise.getByRole('button', { name: 'Close' }).click());
  await page.goto('/groups/11/feed');
  await page.getByRole('link', { name: 'Statistics' }).click();
  const figure = (heading: string): Locator =>
    page
      .locator('analytics-card')
      .filter({ has: page.getByRole('heading', { name: heading, exact: true }) })
      .locator('.stat')
      .first();
  const [size, newUsers] = [await numberIn(figure('Members')), await numberIn(figure('New members'))];

  const member = await (await browser.newContext()).newPage();
  await signIn(member, 'ethan.hightower24@larkmoor.example');
  await member.goto('/groups/11/about');
  await member.getByRole('button', { name: 'Join', exact: true }).click();
  await expect(member.getByRole('button', { name: 'Joined' })).toBeVisible();
  await member.goto('/groups/11/analytics');
  await expect(member).toHaveURL(/\/feed$/);

  await page.reload();
  await expect.poll(() => numberIn(figure('Members'))).toBe(size + 1);
  expect(await numberIn(figure('New members'))).toBe(newUsers + 1);
  await page.getByRole('button', { name: 'Calendar' }).last().click();
  const calendar = page.locator('mat-calendar');
  await calendar.getByRole('button', { name: 'Previous' }).click();
  await calendar.getByRole('button', { name: /^1 / }).click();
  await expect.poll(() => numberIn(figure('New members'))).toBeLessThan(newUsers + 1);
  expect(await numberIn(figure('Members'))).toBe(size + 1);

  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download the activity' }).click();
  expect((await download).suggestedFilename()).toBe('group-11-engagements.csv');
});
