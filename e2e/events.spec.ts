import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a member finds events in the calendar, by their place and on the map, and answers an invitation', async ({
  page,
}) => {
  const supper = 'Lantern Supper in the Great Hall';
  const reading = 'ערב קריאה בתל אביב';
  await signIn(page);
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Events', exact: true }).click();

  const calendar = page.getByRole('region', { name: 'Calendar' });
  const card = page.locator('event-board-card').filter({ hasText: supper });
  // Its day depends on where the platform runs, and since when.
  const dayName = /\d+ \w+, \d{4}/.exec(await card.innerText())![0].replace(',', '');
  if (new Date(dayName).getMonth() !== new Date().getMonth()) {
    await calendar.getByRole('button', { name: 'Next' }).click();
  }
  await calendar.getByRole('button', { name: dayName, exact: true }).click();
  await expect(calendar.getByRole('link', { name: supper })).toBeVisible();

  await page.getByLabel('Search by location').fill('Tel Aviv');
  await page.getByRole('option', { name: 'Tel Aviv' }).first().click();
  await expect(page.getByRole('img', { name: 'Tel Aviv' })).toBeVisible();
  await expect(page.getByRole('list', { name: 'Nearby events' }).getByRole('link')).toHaveText([reading]);
  await page.getByRole('button', { name: reading }).click();
  await expect(page.getByRole('region', { name: reading })).toContainText('20:00 - 22:00');

  await card.getByRole('button', { name: 'Register' }).click();
  await expect(card.getByRole('button', { name: 'Going' })).toBeVisible();
  await page.reload();
  await expect(card.getByRole('button', { name: 'Going' })).toBeVisible();
});
