import { expect, type Page, test } from '@playwright/test';
import { accounts, choosePerson, notice, signIn } from './community';
import { picture } from './own-files';

/** The day of the next year's month, chosen in the calendar of a field. */
async function pickDay(page: Page, field: string, month: string, day: number): Promise<void> {
  const year = new Date().getFullYear() + 1;
  await page.getByLabel(field).click();
  const calendar = page.locator('mat-calendar');
  await calendar.locator('.mat-calendar-period-button').click();
  await calendar.getByRole('button', { name: String(year), exact: true }).click();
  await calendar.getByRole('button', { name: new RegExp(`^${month}`) }).click();
  await calendar.getByRole('button', { name: new RegExp(`^${day} `) }).click();
}

async function saved(page: Page, button: string): Promise<number> {
  const answer = page.waitForResponse((response) => /\/events$/i.test(response.url()) && response.ok());
  // The form leads on right after, which would break off a way to elsewhere.
  const told = notice(page, 'Event saved');
  await page.getByRole('dialog').getByRole('button', { name: button }).click();
  const { content } = (await (await answer).json()) as { content: { data: number } };
  await told;
  return content.data;
}

// Far from the event, where summer time begins when it ends there.
test.use({ timezoneId: 'Pacific/Auckland' });

test('an organiser plans an event, invites members and changes it', async ({ page, browser }) => {
  await signIn(page, accounts.admin);
  await page.goto('/events/post');
  await page.getByRole('button', { name: 'Post an event' }).click();
  await expect(page.getByRole('alert').filter({ hasText: 'Name of the event' })).toBeVisible();

  await page.getByRole('button', { name: 'Add a photo' }).click();
  await page.locator('zn-image-select-and-crop input[type=file]').setInputFiles(await picture(page, 'boat.jpg'));
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByLabel('Name of the event').fill('Lock-keepers’ breakfast');
  // Whose zone cannot be looked up is asked for it.
  await page.route(/time-zone/, (route) => route.abort(), { times: 1 });
  for (const place of ['Dublin', 'Berlin']) {
    await page.getByLabel('Location').fill(place);
    await page
      .getByRole('option', { name: new RegExp(place) })
      .first()
      .click();
    await expect(page.locator('event-schedule').getByText('Time zone is needed')).toHaveCount(
      place === 'Dublin' ? 1 : 0,
    );
  }
  await pickDay(page, 'Start date', 'January', 20);
  await expect(page.getByRole('button', { name: 'Time zone: UTC+1' }).first()).toBeVisible();
  await pickDay(page, 'End date', 'January', 20);
  await page.getByRole('combobox', { name: 'Start time' }).fill('09:30');
  await page.getByRole('combobox', { name: 'End time' }).fill('09:30');
  await page.getByRole('combobox', { name: 'End time' }).blur();
  await expect(page.locator('mat-error').getByText('The event has to start before this time')).toBeVisible();
  await page.getByRole('combobox', { name: 'End time' }).fill('11:00');
  await page.getByLabel('A limited number').check();
  await page.getByLabel('Number of places').fill('12');
  await page.getByRole('switch', { name: 'Invite members' }).check();
  await page.getByLabel('Members I choose').check();
  await choosePerson(page.getByRole('combobox', { name: 'Members', exact: true }), 'Priya Raghunath');
  await page.getByLabel('Send them an e-mail').check();
  // The question does not take the second click for an answer.
  await page.getByRole('button', { name: 'Post an event' }).dblclick();
  const id = await saved(page, 'Post an event');

  await page.goto(`/events/${id}/edit`);
  await expect(page.getByLabel('Name of the event')).toHaveValue('Lock-keepers’ breakfast');
  await expect(page.getByLabel('Start date')).toHaveValue(/^20\/01\//);
  await expect(page.getByRole('combobox', { name: 'Start time' })).toHaveValue('09:30');
  await expect(page.getByLabel('Number of places')).toHaveValue('12');
  await expect(page.getByRole('row', { name: 'Priya Raghunath' })).toBeVisible();
  const colleague = await (await browser.newContext()).newPage();
  await signIn(colleague, accounts.admin);
  await colleague.goto(`/events/${id}/edit`);
  await expect(colleague.getByRole('button', { name: 'Time zone: UTC+1' }).first()).toBeVisible();
  // In summer the same hour is another moment.
  await pickDay(page, 'End date', 'July', 21);
  await pickDay(page, 'Start date', 'July', 21);
  await expect(page.getByRole('button', { name: 'Time zone: UTC+2' }).first()).toBeVisible();

  await page.route(
    /\/events$/i,
    (route) => route.fulfill({ status: 500, json: {}, headers: { 'access-control-allow-origin': '*' } }),
    { times: 1 },
  );
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.getByLabel('Nobody').check();
  const refused = page.waitForResponse((response) => response.status() === 500);
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await refused;
  // The question is gone before the answer, whose message closes with Escape.
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('Start date')).toHaveValue(/^21\/07\//);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await saved(page, 'Save');
  await page.goto(`/events/${id}/edit`);
  await expect(page.getByLabel('Start date')).toHaveValue(/^21\/07\//);
  await expect(page.getByRole('combobox', { name: 'Start time' })).toHaveValue('09:30');
  await expect(page.getByRole('button', { name: 'Time zone: UTC+2' }).first()).toBeVisible();

  // Who has had the form open since before the event was moved changes its name alone.
  await colleague.getByLabel('Name of the event').fill('Lock-keepers’ brunch');
  await colleague.getByRole('button', { name: 'Save', exact: true }).click();
  await colleague.getByLabel('Nobody').check();
  await saved(colleague, 'Save');
  await page.goto(`/events/${id}/edit`);
  await expect(page.getByLabel('Name of the event')).toHaveValue('Lock-keepers’ brunch');
  await expect(page.getByLabel('Start date')).toHaveValue(/^21\/07\//);
  await expect(page.getByRole('button', { name: 'Time zone: UTC+2' }).first()).toBeVisible();

  const guest = await (await browser.newContext()).newPage();
  await signIn(guest, 'priya.raghunath@larkmoor.example');
  const answer = guest.waitForResponse((response) => response.url().includes(`/Events/edit-permissions/${id}`));
  await guest.goto(`/events/${id}/edit`);
  await answer;
  await expect(guest).toHaveURL(/\/errors\/404/);
});
