import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a visitor signs in, reads the news, and finds the place again', async ({ page }) => {
  await signIn(page);
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  // Only the posts near the window are drawn in full.
  const posts = page.locator('feed-item-post, far-post');
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    expect(await posts.count()).toBeGreaterThanOrEqual(30);
  }).toPass({ intervals: [200] });

  const post = posts.nth(20);
  await post.scrollIntoViewIfNeeded();
  await expect(post.getByRole('button', { name: 'Like' }).first()).toBeVisible();
  await page.getByRole('link', { name: 'How we use them' }).click();
  await expect(page).toHaveURL(/privacy-policy/);
  await page.goBack();
  await expect(post).toBeInViewport();
});
