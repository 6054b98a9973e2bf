import { expect, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

test('the bell shows page after page, leaves the feed in its place, and its count is gone once it was opened', async ({
  page,
}) => {
  await signIn(page);
  const bell = page.getByRole('button', { name: 'Notifications' });
  const entries = page.getByRole('menu', { name: 'Notifications' }).getByRole('menuitem');
  const count = bell.locator('.count');
  const unread = await count.innerText();
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  await page.evaluate(() => scrollTo(0, 900));
  const seen = stored(page, /platform-notifications\/update-status$/);
  await bell.press('Enter');
  await expect(entries).toHaveCount(20);
  await page.keyboard.press('End');
  await expect(entries.nth(30)).toBeAttached();
  await page.keyboard.press('Escape');
  await expect(bell).toBeFocused();
  expect(await page.evaluate(() => scrollY)).toBeGreaterThan(800);
  await seen;
  await page.reload();
  await expect(bell).not.toHaveClass(/waiting/);
  // Other journeys may bring the member something new meanwhile.
  await expect(count.filter({ hasText: unread })).toHaveCount(0);
});

test('whoever stays on a form after all finds its address and its text unchanged', async ({ page }) => {
  await signIn(page);
  await page.getByRole('link', { name: 'Jobs', exact: true }).click();
  await page.locator('app-jobs').getByRole('link', { name: 'Post a job' }).click();
  // The form asks once the way to it has ended, and not a moment earlier.
  await expect(page).toHaveTitle(/^Post a job/);
  const title = page.getByRole('textbox', { name: 'Title' });
  await title.fill('Keeper of the keys');
  const question = page.getByRole('dialog', { name: 'Leave without saving?' });
  await page.goBack();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(page).toHaveURL(/\/jobs\/post$/);
  await page.goBack();
  await expect(question).toBeVisible();
  await page.goBack();
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/\/jobs\/post$/);
  await expect(title).toHaveValue('Keeper of the keys');
  await page.goBack();
  await question.getByRole('button', { name: 'Discard' }).click();
  await expect(page).toHaveURL(/\/jobs$/);
});

test('a half-written comment is asked about before the feed is loaded anew', async ({ page }) => {
  await signIn(page);
  const comment = page.getByRole('textbox', { name: 'Write a comment' }).first();
  await comment.fill('Count me');
  const feed = page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Feed', exact: true });
  const question = page.getByRole('dialog', { name: 'Leave without saving?' });
  await feed.click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(question).toBeHidden();
  await expect(comment).toHaveValue('Count me');
  await feed.click();
  await question.getByRole('button', { name: 'Discard' }).click();
  await expect(comment).toHaveValue('');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('an administrator finds both views and the way out in the drawer', async ({ page }) => {
    await signIn(page, accounts.admin);
    const drawer = page.getByRole('dialog', { name: 'Menu' });
    const openDrawer = () => page.getByRole('button', { name: 'Menu', exact: true }).click();
    await openDrawer();
    await expect(drawer.getByRole('link', { name: 'ADMIN VIEW' })).toHaveAttribute('href', '/admin');
    await drawer.getByRole('link', { name: 'USER VIEW' }).click();
    await expect(drawer).toBeHidden();

    await openDrawer();
    await drawer.getByRole('button', { name: 'Ruth Pemberley-Cho' }).click();
    await drawer.getByRole('button', { name: 'Sign out' }).click();
    await page.waitForURL('/');
    await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL('/');
    await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  });

  test('the open tab is in sight, also where the bar is wider than the phone', async ({ page }) => {
    await signIn(page);
    for (const [address, name] of [
      ['/groups/8/resources', 'RESOURCES'],
      ['/settings/1/subscriptions', 'SUBSCRIPTIONS'],
    ] as const) {
      await page.goto(address);
      await expect(page.getByRole('main').getByRole('link', { name, exact: true })).toBeInViewport({ ratio: 0.95 });
    }
  });

  test('the drawer of a member who reads Hebrew comes from the right', async ({ page }) => {
    await signIn(page, 'noa.shalev@larkmoor.example');
    const menu = page.getByRole('button', { name: 'תפריט' });
    await menu.click();
    const drawer = page.locator('.drawer');
    await expect(drawer).toContainText('פיד');
    await expect.poll(async () => (await drawer.boundingBox())!.x).toBeGreaterThan(100);
    await page.mouse.click(20, 400);
    await expect(drawer).toBeHidden();
    await menu.click();
    await expect(drawer).toBeVisible();
    await page.goBack();
    await expect(drawer).toBeHidden();
    await expect(page).toHaveURL(/\/feed$/);
  });
});
