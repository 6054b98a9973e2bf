import { expect, test } from '@playwright/test';
import { accounts, signInHere } from './community';

test('a visitor signs in, reads the news, and finds the place again', async ({ page }) => {
  await page.goto('/');
  await signInHere(page, accounts.member);
  await page.waitForURL('/feed');
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  // The places of the posts: what stands in them is drawn anew when they come near.
  const posts = page.locator('div[nearWindow]');
  const post = posts.nth(20);
  // The end of each page brings the next one.
  for (const row of [posts.nth(9), posts.nth(19), post]) {
    await row.scrollIntoViewIfNeeded();
  }
  await expect(post.getByRole('button', { name: 'Like' }).first()).toBeVisible();
  await page.getByRole('link', { name: 'How we use them' }).click();
  await expect(page).toHaveURL(/privacy-policy/);
  await page.goBack();
  await expect(post).toBeInViewport();
});
