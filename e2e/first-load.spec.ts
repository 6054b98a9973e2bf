import { expect, test, type Page } from '@playwright/test';
import { accounts, signInHere } from './community';
import { withoutLateTimers } from './late-timers';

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
  await withoutLateTimers(page);
  const kilobytes = await countCode(page);
  await page.goto('/', { waitUntil: 'networkidle' });
  await expect(page.getByRole('button', { name: 'Sign in' }).first()).toBeVisible();
  expect(kilobytes(), 'home page').toBeLessThan(246);

  await signInHere(page, accounts.member);
  await page.waitForURL('/feed');
  await expect(page.locator('feed-item-post').first()).toBeVisible();
  expect(kilobytes(), 'up to the first posts').toBeLessThan(373);
});

test('a visit asks for nothing twice', async ({ page }) => {
  const asked: { url: string; time: number }[] = [];
  page.on('request', (request) => {
    if (request.resourceType() === 'fetch' && request.method() === 'GET') {
      asked.push({ url: request.url(), time: Date.now() });
    }
  });
  await withoutLateTimers(page);
  // Whatever others do meanwhile would be asked for anew.
  await page.route('**/signalr/negotiate', () => undefined);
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
  // What the page still asks for belongs to this visit.
  await page.goto('about:blank');
  const visit = asked.splice(0);
  await page.goto('/feed');
  await readOn();
  for (const list of [visit, asked]) {
    // An answer that came before its page keeps for ten seconds. A busy machine may not have shown the page by then.
    const isRepeated = ({ url, time }: (typeof list)[0], index: number) =>
      list.slice(0, index).some((earlier) => earlier.url === url && time < earlier.time + 10_000);
    expect(list.filter(isRepeated)).toEqual([]);
  }
});
