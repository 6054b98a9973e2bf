import { expect, test } from '@playwright/test';
import { accounts, signIn } from './community';
import { withoutLateTimers } from './late-timers';

test('the way back finds every board as it was left', async ({ page }) => {
  await signIn(page);
  const menu = page.getByRole('navigation', { name: 'Menu' });

  // Its last cards come with a further look, and the answer takes its time.
  await page.route(/\/Events\?/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  await menu.getByRole('link', { name: 'Events', exact: true }).click();
  const event = page.locator('event-board-card').nth(9).getByRole('link').first();
  await event.click();
  await expect(page.locator('#eventPageEventName')).not.toBeEmpty();
  // Each of the two keeps its own place, also when the page is loaded anew in between.
  const place = () => page.evaluate(() => scrollY);
  for (const reload of [false, true]) {
    await page.goBack();
    await expect(event).toBeInViewport();
    await page.goForward();
    await expect(page.locator('#eventPageEventName')).not.toBeEmpty();
    await expect.poll(place).toBe(0);
    if (reload) {
      await page.reload();
      await expect(page.locator('#eventPageEventName')).not.toBeEmpty();
    }
  }
  await page.goBack();
  await expect(event).toBeInViewport();

  await menu.getByRole('link', { name: 'Photos', exact: true }).click();
  const search = page.getByRole('textbox', { name: 'Search' });
  await search.fill('regatta');
  const results = page.locator('photos-albums-search-result');
  await results.getByRole('link').first().click();
  await expect(results).toHaveCount(0);
  await page.goBack();
  await expect(results.getByRole('link').first()).toBeVisible();
  await expect(search).toHaveValue('regatta');
});

test('the portal’s feed outlasts a look at a group, and knows of a registration made elsewhere', async ({ page }) => {
  await withoutLateTimers(page);
  await signIn(page, 'jonas.albrecht@larkmoor.example');
  const event = page.locator('feed-for-list event').first();
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(event).toBeVisible({ timeout: 500 });
  }).toPass();
  await event.getByRole('heading').getByRole('link').click();
  await expect(page.locator('#eventPageEventName')).not.toBeEmpty();
  await page.getByRole('button', { name: 'Register', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Going' })).toBeVisible();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Groups', exact: true }).click();
  await page.getByRole('main').locator('a[href="/groups/5"]').first().click();
  await expect(page.getByRole('heading', { name: 'Larkmoor Rowing', level: 1 })).toBeVisible();
  await expect(page.getByRole('article').first()).toBeVisible();
  for (const address of [/groups$/, /events/, /feed$/]) {
    await page.goBack();
    await expect(page).toHaveURL(address);
  }
  await expect(event.getByRole('heading')).toBeInViewport();

  // Keys move through the open list; only a choice gives the place up.
  await event.getByRole('button', { name: 'Going' }).press('ArrowDown');
  await event.getByRole('button', { name: 'Going' }).press('Enter');
  await expect(page.getByRole('menuitemradio', { name: 'Going', exact: true })).toBeFocused();
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('menuitemradio', { name: 'Not going' })).toBeFocused();
  await expect(event.getByRole('button', { name: 'Going' })).toBeAttached();
  await page.keyboard.press('Enter');
  await expect(event.getByRole('button', { name: 'Register' })).toBeVisible();
});

test('the way back closes an open menu first, and passes over forms that have been saved', async ({ page }) => {
  await signIn(page, accounts.admin);
  const bell = page.getByRole('button', { name: 'Notifications' });
  const notifications = page.getByRole('menu', { name: 'Notifications' });
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Resources', exact: true }).click();
  const folder = page.getByRole('link', { name: 'Welcome to the community', exact: true });
  await folder.click();
  for (const name of ['Oars', 'Sails']) {
    await page.getByRole('button', { name: 'Add file' }).first().click();
    const file = { name: `${name}.csv`, mimeType: 'text/csv', buffer: Buffer.from('12\n') };
    await page.getByLabel('Choose a file').setInputFiles(file);
    await bell.click();
    await expect(notifications).toBeVisible();
    await page.goBack();
    await expect(notifications).toHaveCount(0);
    await expect(page.getByLabel('File name')).toHaveValue(name);
    // Closed by other means, it leaves no step behind.
    await bell.click();
    await notifications.press('Escape');
    await expect(notifications).toHaveCount(0);
    await page.getByRole('button', { name: 'Post' }).click();
    await expect(page.getByRole('button', { name, exact: true })).toBeVisible();
  }

  await bell.click();
  await notifications
    .getByRole('menuitem')
    .filter({ has: page.locator('img') })
    .first()
    .click();
  await expect(page).not.toHaveURL(/resources/);
  const file = page.getByRole('button', { name: 'Sails', exact: true });
  // The address changes before the page does, and only from there the next step passes over what was saved.
  for (const shown of [file, folder, page.locator('feed-item-post').first()]) {
    await page.goBack();
    await expect(shown).toBeVisible();
  }
  await expect(async () => {
    await page.goForward();
    expect(page.url()).not.toMatch(/resources/);
  }).toPass({ intervals: [0] });
});

test('a saved form that was the first page leaves no step behind, and what lies open over it stays', async ({
  page,
}) => {
  await signIn(page, accounts.admin);
  await page.goto('/resources/1/upload');
  const file = { name: 'Ropes.csv', mimeType: 'text/csv', buffer: Buffer.from('12\n') };
  await page.getByLabel('Choose a file').setInputFiles(file);
  let answer!: () => void;
  const opened = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/folders\/1\/resources/, async (route) => {
    await opened;
    await route.continue();
  });
  await page.getByRole('button', { name: 'Post' }).click();
  await page.getByRole('button', { name: 'Notifications' }).click();
  const notifications = page.getByRole('menu', { name: 'Notifications' });
  await expect(notifications).toBeVisible();
  answer();
  await expect(page).toHaveURL(/resources\/1$/);
  await expect(notifications).toBeVisible();
  await page.goBack();
  await expect(notifications).toHaveCount(0);
  await expect(page).toHaveURL(/resources\/1$/);
  await page.goBack();
  await expect(page).toHaveURL(/feed$/);
});
