import { AxeBuilder } from '@axe-core/playwright';
import { expect, test, type Page } from '@playwright/test';
import { signIn } from './community';

const WIDTHS = [1440, 390];

test('visitors find no barriers on the home page and where they register', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { level: 1 })).toBeVisible();
  await expectNoBarriers(page, 'home');

  await page.goto('/account/registration');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByLabel('First name')).toBeFocused();
  await expect(page.getByLabel('First name')).toHaveAccessibleDescription(/is needed/);
  await expectNoBarriers(page, 'registration with faults');
});

test('members read, write and look at photos by keyboard', async ({ page }) => {
  await signIn(page);
  await expect(page).toHaveTitle(/^Feed – /);
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  await expectNoBarriers(page, 'feed');

  await page.reload();
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Skip to content' })).toBeFocused();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  const composerOpener = page.getByRole('button', { name: 'What’s on your mind' });
  await expect(composerOpener).toBeFocused();

  await page.keyboard.press('Enter');
  const composer = page.getByRole('dialog', { name: 'Create a post' });
  await expect(composer.locator('iframe')).toBeFocused();
  await expectNoBarriers(page, 'composer');
  await page.keyboard.press('Escape');
  await expect(composerOpener).toBeFocused();

  const photo = page.getByRole('button', { name: 'Photo 2' }).first();
  await photo.press('Enter');
  const viewer = page.getByRole('dialog', { name: 'Photo' });
  await expect(viewer.getByRole('status')).toContainText('Photo 2 /');
  await page.keyboard.press('ArrowRight');
  await expect(viewer.getByRole('status')).toContainText('Photo 3 /');
  await expectNoBarriers(page, 'photo viewer');
  await page.keyboard.press('Escape');
  await expect(photo).toBeFocused();
});

test('the focus comes back from a menu’s question, and the page stays in place when it reaches the bar that saves', async ({
  page,
}) => {
  await signIn(page);
  await page.goto('/groups/5/feed');
  const membership = page.getByRole('button', { name: 'Joined' });
  await membership.press('Enter');
  await page.getByRole('menuitem', { name: 'Leave the group' }).press('Enter');
  await expect(page.getByRole('dialog', { name: 'Leave the group' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(membership).toBeFocused();

  await page.goto('/user/1/edit');
  await page.getByRole('button', { name: 'Save', exact: true }).focus();
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(0);
});

async function expectNoBarriers(page: Page, where: string): Promise<void> {
  const { width } = page.viewportSize()!;
  for (const wanted of WIDTHS) {
    await page.setViewportSize({ width: wanted, height: 900 });
    // The text editor is a vendor's; what floats above the page lies outside its regions.
    const { violations } = await new AxeBuilder({ page }).exclude('.tox').disableRules('region').analyze();
    const barriers = violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`));
    expect(barriers, `${where}, ${wanted} pixels wide`).toEqual([]);
  }
  await page.setViewportSize({ width, height: 900 });
}
