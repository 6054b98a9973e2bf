import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a visitor signs in and reads the news', async ({ page }) => {
  await signIn(page);
  const posts = page.locator('feed-item-post');
  await expect(posts.first()).toBeVisible();
  await page.mouse.move(200, 500);
  for (let screens = 0; screens < 12 && (await posts.count()) < 20; screens++) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(200);
  }
  expect(await posts.count()).toBeGreaterThanOrEqual(20);
});
