import { expect, test } from '@playwright/test';
import { signIn } from './community';

test('a member finds people of a group by what they do', async ({ page }) => {
  await signIn(page);
  await page.goto('/groups/5/members');
  const results = page.getByRole('status').filter({ hasText: 'results' });
  const people = page.locator('group-user-card');
  await expect(people).toHaveCount(20);
  const everybody = await results.textContent();

  await page.getByText('Work experience').click();
  await page.getByRole('combobox', { name: 'Industry' }).click();
  await page.getByRole('dialog', { name: 'Industry' }).getByRole('option').first().click();
  await page.keyboard.press('Escape');
  await expect(results).not.toHaveText(everybody!);
  await page.getByRole('button', { name: 'Reset' }).click();
  await expect(results).toHaveText(everybody!);

  const name = await people.nth(3).getByRole('link').textContent();
  await page.getByRole('textbox', { name: 'Search', exact: true }).fill(name!.trim());
  await expect(people).toHaveCount(1);
  await people.getByRole('link').click();
  await expect(page.getByRole('heading', { name: name!.trim() })).toBeVisible();
});

test('the volunteer portal and its initiatives are read at their own addresses', async ({ page }) => {
  await signIn(page);
  await page.goto('/volunteer');
  await expect(page).toHaveURL(/\/volunteer\/feed$/);
  await expect(page.getByRole('heading', { name: 'Larkmoor volunteers' })).toBeVisible();

  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Initiatives' }).click();
  await page.getByRole('link', { name: 'River clean-up' }).click();
  await expect(page).toHaveURL(/\/volunteer\/initiatives\/3\/about$/);
  await page.getByRole('button', { name: 'Join', exact: true }).click();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Members' }).click();
  await expect(page.locator('group-user-card').first()).toBeVisible();
});

test('a post of an initiative is liked and commented on by somebody who only reads it', async ({ page }) => {
  await signIn(page, 'samuel.idowu@larkmoor.example');
  await page.goto('/feed/91');
  const like = page.getByRole('button', { name: 'Like', exact: true }).first();
  await like.click();
  await expect(like).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('textbox', { name: 'Write a comment' }).fill('I kept the bicycle.');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await expect(page.getByText('I kept the bicycle.')).toBeVisible();
});

test('volunteers post events only where they may on the platform', async ({ page }) => {
  await signIn(page, 'samuel.idowu@larkmoor.example');
  await page.goto('/volunteer/events');
  await expect(page.getByRole('heading', { name: 'Events', exact: true })).toBeVisible();
  await page.goto('/volunteer/events/post');
  await expect(page).toHaveURL(({ pathname }) => pathname === '/feed');
});
