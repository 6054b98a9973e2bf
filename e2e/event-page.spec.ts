import { readFile } from 'node:fs/promises';
import { expect, test } from '@playwright/test';
import { accounts, choosePerson, signIn } from './community';

test('a member says yes to an event and takes it into the calendar, and its organiser sees who is coming', async ({
  page,
  context,
  browser,
}) => {
  await signIn(page, 'samuel.idowu@larkmoor.example');
  await page.goto('/events/1');
  await expect(page.getByRole('heading', { name: 'Lantern Supper in the Great Hall' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Download guest list' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Register', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Going' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Going' })).toBeVisible();

  await context.route('https://calendar.google.com/**', (route) => route.fulfill({ body: 'A calendar' }));
  const calendar = context.waitForEvent('page');
  await page.getByRole('link', { name: 'Add to calendar' }).click();
  const entry = new URL((await calendar).url()).searchParams;
  expect(entry.get('text')).toBe('Lantern Supper in the Great Hall');
  expect(entry.get('dates')).toMatch(/^\d{8}T1[89]0000Z\/\d{8}T2[23]0000Z$/);

  const office = await (await browser.newContext()).newPage();
  await signIn(office, accounts.admin);
  await office.goto('/events/1');
  await office.getByLabel('Search the guests').fill('idow');
  await expect(office.getByRole('link', { name: 'Samuel Idowu' })).toBeVisible();
  const download = office.waitForEvent('download');
  await office.getByRole('button', { name: 'Download guest list' }).click();
  expect(await readFile(await (await download).path(), 'utf8')).toContain('samuel.idowu@larkmoor.example');
});

test('an administrator opens a video meeting, which members can join until it is turned off', async ({
  page,
  browser,
}) => {
  await signIn(page, accounts.admin);
  await page.goto('/events/3');
  const toggle = page.getByRole('switch', { name: 'Zoom event' });
  await toggle.click();
  await choosePerson(page.getByRole('combobox', { name: 'Who hosts the meeting?' }), 'Priya Raghunath');
  await page.getByRole('button', { name: 'Create the meeting' }).click();
  await expect(page.getByRole('link', { name: 'Start hosting' })).toBeVisible();

  const guest = await (await browser.newContext()).newPage();
  await signIn(guest);
  await guest.goto('/events/3');
  await expect(guest.getByRole('link', { name: 'Join live' })).toBeVisible();

  await toggle.click();
  await page.getByRole('button', { name: 'Keep it' }).click();
  await expect(toggle).toBeChecked();
  await toggle.click();
  await page.getByRole('button', { name: 'Turn it off' }).click();
  await expect(page.getByRole('link', { name: 'Start hosting' })).toHaveCount(0);
  await guest.reload();
  await expect(guest.getByRole('heading', { name: 'Ridge walk and picnic' })).toBeVisible();
  await expect(guest.getByRole('link', { name: 'Join live' })).toHaveCount(0);
});
