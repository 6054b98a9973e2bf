import { expect, test } from '@playwright/test';
import { signIn } from './community';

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
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('menuitemradio', { name: 'Not going' })).toBeFocused();
  await expect(event.getByRole('button', { name: 'Going' })).toBeAttached();
  await page.keyboard.press('Enter');
  await expect(event.getByRole('button', { name: 'Register' })).toBeVisible();
});
