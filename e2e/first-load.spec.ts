import { expect, test, type Page } from '@playwright/test';
import { accounts, signInHere } from './community';

/** Counts the compressed JavaScript and styles that the page has loaded so far. */
async function countCode(page: Page): Promise<() => number> {
  const client = await page.context().newCDPSession(page);
  const codeRequests = new Set<string>();
  let bytes = 0;
  client.on('Network.responseReceived', ({ requestId, type }) => {
    if (type === 'Script' || type === 'Stylesheet') {
      codeRequests.add(requestId);
    }
  });
  client.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    bytes += codeRequests.has(requestId) ? encodedDataLength : 0;
  });
  await client.send('Network.enable');
  return () => bytes / 1000;
}

test('a first visit loads little code', async ({ page }) => {
  // Dialogs are fetched ahead after ten seconds. A busy machine may not show the first posts by then.
  await page.addInitScript(() => {
    for (const name of ['setTimeout', 'setInterval'] as const) {
      const start = window[name] as (run: TimerHandler, delay?: number) => number;
      Object.assign(window, { [name]: (run: TimerHandler, delay = 0) => (delay < 10_000 ? start(run, delay) : 0) });
    }
  });
  const kilobytes = await countCode(page);
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page.getByRole('button', { name: 'Sign in' }).first()).toBeVisible();
  expect(kilobytes(), 'home page').toBeLessThan(246);

  await signInHere(page, accounts.member);
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  expect(kilobytes(), 'up to the first posts').toBeLessThan(373);
});

test('a visit asks for nothing twice', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => {
    if (request.resourceType() === 'fetch' && request.method() === 'GET') {
      asked.push(request.url());
    }
  });
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/');
  await signInHere(page, accounts.member);
  const readOn = async () => {
    // Rows come and go while the page moves.
    await expect(async () => {
      await page.mouse.wheel(0, 600);
      await expect(page.locator('recent-members section')).toBeVisible({ timeout: 500 });
    }).toPass();
  };
  await readOn();
  const visit = asked.splice(0);
  await page.reload();
  await readOn();
  for (const list of [visit, asked]) {
    expect(list.filter((url, index) => list.indexOf(url) !== index)).toEqual([]);
  }
});
