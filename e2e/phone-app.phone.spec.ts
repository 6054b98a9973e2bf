import { expect, test } from '@playwright/test';
import { installPhoneBridge } from '../src/testing/phone-bridge';
import { signIn } from './community';

test('the phone app signs a member in with the phone’s own Google account', async ({ page }) => {
  const googleToken = `outside-google-${Buffer.from('google@larkmoor.example').toString('base64url')}`;
  await page.addInitScript(installPhoneBridge, { platform: 'iOS' as const, googleToken });
  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).first().click();
  const registration = page.waitForRequest('**/device-registration');
  await page.getByRole('button', { name: 'Sign in with Google' }).click();
  expect((await registration).postDataJSON()).toMatchObject({
    deviceRegistrationToken: 'push-token',
    devicePlatformType: 2,
  });
});

test('the phone app starts once at the home page after signing out on a member’s page', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.addInitScript(installPhoneBridge, {});
  await signIn(page);
  await page.goto('/messages');
  let loads = 0;
  page.on('domcontentloaded', () => loads++);
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Hannah Brightwater' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  // The page that was open is a visitor's for a moment before it goes.
  await page.waitForURL('/');
  await expect(page.getByRole('button', { name: 'Sign in' }).first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect([new URL(page.url()).pathname, loads]).toEqual(['/', 1]);
});
