import { expect, type Locator, type Page, test } from '@playwright/test';
import { accounts, notice, signIn } from './community';

// The platform counts by days in UTC.
test.use({ timezoneId: 'UTC' });

const numberIn = async (place: Locator): Promise<number> => Number((await place.innerText()).replace(/\D/g, ''));

/** The row of a job, with the cell that counts its applications by e-mail. */
async function applicationsFor(page: Page, job: string): Promise<number> {
  await page.goto('/admin/analytics/jobs');
  return numberIn(page.getByRole('row', { name: job }).getByRole('cell').nth(6));
}

test('reports follow what members do, and can be taken away', async ({ page, browser }) => {
  test.slow();
  const job = 'Orchard manager';
  await signIn(page, accounts.admin);
  const before = await applicationsFor(page, job);

  const member = await (await browser.newContext()).newPage();
  await signIn(member, 'amara.okonjolindqvist@larkmoor.example');
  await member.goto('/jobs');
  const board = member.locator('app-jobs');
  await member.getByRole('button', { name: 'See all' }).click();
  await board.getByRole('link', { name: job }).click();
  await member.getByRole('button', { name: 'Apply' }).click();
  const letter = member.getByRole('dialog');
  await letter.getByRole('textbox').fill('I get on well with donkeys.');
  // The report counts what the client tells once the letter has gone.
  const told = member.waitForResponse((answer) => !!answer.request().postData()?.includes('job_apply_send'));
  await letter.getByRole('button', { name: 'Apply' }).click();
  await told;

  expect(await applicationsFor(page, job)).toBe(before + 1);
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download the file: All jobs' }).click();
  expect((await download).suggestedFilename()).toBe('jobs-analysis.csv');

  await page.goto('/admin/analytics/case-metrics');
  const volunteers = page.locator('analytics-card', { hasText: 'Volunteer' }).locator('.stat');
  const everybody = await numberIn(volunteers);
  await page.getByRole('combobox', { name: 'Affiliation' }).click();
  await page.getByRole('option', { name: 'Alumni' }).click();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect.poll(() => numberIn(volunteers)).toBeLessThan(everybody);

  await page.goto('/admin/analytics/safe-guarding');
  const messages = page.locator('analytics-card').locator('.stat');
  const all = await numberIn(messages);
  await page.getByLabel('Relationship').selectOption('Mentors and mentees only');
  await expect.poll(() => numberIn(messages)).toBeLessThan(all);
});

test('a report is saved as a file, or says that it could not be drawn', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/analytics/virtual-chat');
  const print = page.getByRole('button', { name: 'Print report' });
  const download = page.waitForEvent('download');
  await print.click();
  expect((await download).suggestedFilename()).toBe('virtual-chat-analytics.pdf');

  await page.evaluate(() => {
    const { set } = Object.getOwnPropertyDescriptor(HTMLImageElement.prototype, 'src')!;
    Object.defineProperty(HTMLImageElement.prototype, 'src', {
      set(this: HTMLImageElement, address: string) {
        set!.call(this, address.startsWith('data:image/svg') ? 'data:,' : address);
      },
    });
  });
  const failure = notice(page, 'The report could not be saved.');
  await print.click();
  await failure;
});

test('the map of a report comes closer and can be dragged, and the wheel by itself scrolls the page', async ({
  page,
}) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/analytics/willing-to-give');
  const map = page.locator('zn-world-map svg');
  const world = async () => (await map.locator('g').boundingBox())!;
  await map.hover();
  const { width, y } = await world();
  await page.mouse.wheel(0, 100);
  await expect.poll(async () => (await world()).y).toBeLessThan(y);
  expect((await world()).width).toBe(width);

  await map.dblclick();
  await expect.poll(async () => (await world()).width / width).toBeCloseTo(2);
  const { x } = await world();
  await map.dragTo(map, { sourcePosition: { x: 100, y: 50 }, targetPosition: { x: 150, y: 50 } });
  await expect.poll(async () => (await world()).x - x).toBeCloseTo(50, 0);

  await page.keyboard.down('Control');
  await page.mouse.wheel(0, 500);
  await expect.poll(async () => (await world()).width).toBe(width);
});
