import { expect, test } from '@playwright/test';
import { installPhoneBridge } from '../src/testing/phone-bridge';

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
