import { expect, type Page, test } from '@playwright/test';
import { installPhoneBridge } from '../src/testing/phone-bridge';
import { signIn } from './community';
import { withoutLateTimers } from './late-timers';

/** Opens a page that tells of the platform: the server does without answers that take it more than two seconds. */
const arrive = (page: Page, address: string): Promise<void> =>
  expect(async () => expect(await (await page.goto(address))!.text()).toContain('start_answers')).toPass();

test('a platform under maintenance says so at every address until it is back', async ({ page }) => {
  await page.route('**/Horizontal/HorizontalId?*', (route) => route.abort());
  // The server that sends the page does not reach the platform either.
  await page.route('**/feed', async (route) => {
    // Only the browser knows the names below "localhost".
    const response = await route.fetch({ url: route.request().url().replace('lean.', '') });
    const body = (await response.text()).replace(/<script id="start_answers".*?<\/script>/s, '');
    await route.fulfill({ response, body });
  });
  await page.goto('/feed');
  await expect(page.getByRole('heading', { name: 'undergoing maintenance' })).toBeVisible();
  await page.unrouteAll();
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
});

test('the phone app of many communities starts with the one that was picked, also after a failed start', async ({
  page,
}) => {
  const home = page.getByRole('button', { name: 'Sign in' });
  await page.addInitScript(installPhoneBridge, { app: 'com.zenlora.container' });
  await page.goto('/#part');
  await page.getByRole('combobox').fill('larkmoor');
  await page.getByRole('option', { name: 'Larkmoor College' }).click();
  await page.getByRole('button', { name: 'Enter' }).click();
  await expect(home).toBeVisible();

  await page.route('**/platforms?*', (route) => route.abort());
  await page.reload();
  await expect(page.getByRole('heading', { name: 'app error' })).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Reload' }).click();
  await expect(home).toBeVisible();
});

test('the client comes after all when its first script did not arrive at once', async ({ page }) => {
  await page.route(/\/main-.*\.js$/, (route) => route.abort(), { times: 1 });
  await page.goto('/');
  await expect(page.locator('app-shell')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
});

test('whoever presses without a connection is told, and the next press is heard', async ({ page }) => {
  await withoutLateTimers(page);
  await signIn(page);
  await page.goto('/messages/9');
  const camera = page.getByRole('button', { name: 'Start a video call' });
  await expect(camera).toBeVisible();
  await page.route('**/*.js', (route) => route.abort());
  await camera.click();
  await expect(page.getByText('This part of the page could not be loaded.')).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await camera.click();
  await expect(page.getByRole('dialog', { name: 'Video call' })).toBeVisible();
});

test('each community’s page arrives in its own colours, before any script runs', async ({ browser, baseURL }) => {
  const page = await (await browser.newContext({ javaScriptEnabled: false })).newPage();
  for (const [community, colour] of [
    ['', '#0050a0'],
    ['dark.', '#7a1f3d'],
  ]) {
    await arrive(page, baseURL!.replace('//', `//${community}`));
    await expect(page.locator('html')).toHaveCSS('--zn-primary', colour!);
    await expect(page).toHaveTitle('Larkmoor College community');
    await expect(page.getByRole('heading', { name: 'The people you met here are still here' })).toBeVisible();
  }
});

test('the client finds the first answers in the page', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  page.on('framenavigated', (frame) => frame === page.mainFrame() && asked.splice(0));
  await arrive(page, '/');
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  expect(asked.filter((url) => /\/(Horizontal|GeneralSettings|Translation)\//.test(url))).toEqual([]);
});

test('a broken link leads home, and a script that is gone is no page', async ({ page }) => {
  expect((await page.goto('/chunk-GONE1234.js'))!.status()).toBe(404);
  expect((await page.goto('/feed'))!.headers()['content-security-policy']).toContain("frame-ancestors 'none'");
  for (const address of ['/feed/%', '/(a:b)']) {
    await page.goto(address);
    await expect(page).toHaveURL('/');
    await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  }
});

test.describe('with the service worker', () => {
  test.use({ serviceWorkers: 'allow' });

  test('a page says that there is no connection, and opens once there is one', async ({ page, context }) => {
    await page.goto('/');
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    await expect.poll(() => page.evaluate(async () => Boolean(await caches.match('/offline.html')))).toBe(true);
    await context.setOffline(true);
    await page.goto('/privacy-policy');
    await expect(page.getByRole('heading', { name: 'There is no connection' })).toBeVisible();
    await context.setOffline(false);
    await expect(page.getByRole('heading', { name: 'Privacy' }).first()).toBeVisible();
    await expect(page).toHaveURL('/privacy-policy');
  });

  test('nothing but files of the client passes through it, for it may end at any time', async ({ page }) => {
    await page.goto('/');
    await page.waitForFunction(() => navigator.serviceWorker.controller);
    const answered: string[] = [];
    page.on('response', (response) => {
      if (response.fromServiceWorker() && response.request().resourceType() !== 'document') {
        answered.push(response.url());
      }
    });
    await signIn(page);
    await expect(page.locator('feed-item-post').first()).toBeVisible();
    expect(answered).not.toEqual([]);
    expect(answered.filter((url) => !/\.(js|css)$|\/(assets|media)\//.test(url))).toEqual([]);
  });
});
