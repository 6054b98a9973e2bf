import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a visitor signs in and reads the news', async ({ page }) => {
  await signIn(page);
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  /* Only the posts near the window are drawn in full. */
  const posts = page.locator('feed-item-post, far-post');
  await page.mouse.move(200, 500);
  for (let screens = 0; screens < 12 && (await posts.count()) < 30; screens++) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(200);
  }
  expect(await posts.count()).toBeGreaterThanOrEqual(30);
  await posts.nth(20).scrollIntoViewIfNeeded();
  await expect(posts.nth(20).getByRole('button', { name: 'Like' }).first()).toBeVisible();
});
