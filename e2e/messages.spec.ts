import { type Browser, expect, type Page, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

// Cameras and microphones of the browser's own make.
test.use({
  launchOptions: {
    executablePath: process.env['CHROMIUM'],
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

async function open(browser: Browser, email: string, baseURL?: string): Promise<Page> {
  const context = await browser.newContext({ baseURL, locale: 'en-GB' });
  const page = await context.newPage();
  await signIn(page, email);
  return page;
}

test('two members write to each other, and nothing that could not be sent is lost', async ({ browser, baseURL }) => {
  const text = `Is the lantern < 2 m high? ${Date.now()}`;
  const [noor, caoimhe] = await Promise.all([
    open(browser, 'noor.almasri@larkmoor.example', baseURL),
    open(browser, 'caoimhe.nolan23@larkmoor.example', baseURL),
  ]);
  await caoimhe.goto('/messages');
  await noor.goto('/messages/new');
  await noor.getByPlaceholder('Type a name').fill('caoimhe nolan');
  await noor.getByRole('link', { name: /Caoimhe Nolan/ }).click();
  const box = noor.getByRole('textbox', { name: 'Message Caoimhe' });
  await box.fill(text);

  await noor.route('**/private-messages/insert', (route) => route.abort(), { times: 1 });
  await box.press('Enter');
  await noor.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(noor.getByText('Your message is still here')).toBeVisible();
  await expect(box).toHaveValue(text);
  await noor.getByRole('link', { name: 'Feed' }).click();
  await noor.getByRole('button', { name: /Stay|Cancel/ }).click();
  await box.press('Enter');
  await expect(noor.getByRole('log').getByText(text)).toBeVisible();

  // It arrives by itself, unread until it is opened.
  const talk = caoimhe.getByRole('navigation', { name: 'Messages' }).getByRole('link', { name: /Noor/ });
  await expect(talk).toContainText(text);
  await talk.click();
  await expect(caoimhe.getByRole('log').getByText(text)).toBeVisible();
  await caoimhe.getByRole('textbox', { name: 'Message Noor' }).fill('Exactly two.');
  // Its answer marks the conversation as read.
  const answered = stored(caoimhe, /private-messages\/insert$/);
  await caoimhe.getByRole('button', { name: 'Send' }).click();
  await answered;
  await expect(noor.getByRole('log').getByText('Exactly two.')).toBeVisible();

  await caoimhe.getByRole('button', { name: 'More options' }).click();
  await caoimhe.getByRole('menuitem', { name: 'Mark as unread' }).click();
  await expect(talk).toContainText('unread');
});

test('a member scrolls back to the oldest conversation', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/messages');
  const talks = page.getByRole('navigation', { name: 'Messages' }).getByRole('link');
  await talks.first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    await expect(talks.filter({ hasText: 'Happy holidays' })).toBeInViewport({ timeout: 500 });
  }).toPass();
});

test('a call goes on from page to page, and ends before the next begins', async ({ browser, baseURL }) => {
  const [tamsin, maeve] = await Promise.all([
    open(browser, 'tamsin.farrow30@larkmoor.example', baseURL),
    open(browser, 'maeve.nolan29@larkmoor.example', baseURL),
  ]);
  const joinGroup = () => tamsin.getByRole('button', { name: 'Join the call' }).click();
  const own = tamsin.getByLabel('You', { exact: true });
  await tamsin.goto('/groups/5/feed');
  await joinGroup();
  await expect(own).toBeVisible();

  await maeve.goto('/messages/30');
  await maeve.getByRole('button', { name: 'Start a video call' }).click();
  await maeve.getByRole('dialog').getByRole('button', { name: 'Start a video call' }).click();
  await tamsin.getByRole('alertdialog').getByRole('button', { name: 'Hang up and accept' }).click();
  await expect(tamsin.getByLabel('Guest')).toBeVisible();
  await expect(own).toHaveCount(1);

  await tamsin.getByRole('link', { name: 'How we use them' }).click();
  await expect(tamsin).toHaveURL(/privacy/);
  await expect(maeve.getByLabel('Guest')).toBeVisible();
  await tamsin.goBack();
  await tamsin.getByRole('link', { name: 'Groups' }).first().click();
  await tamsin.getByRole('link', { name: 'Larkmoor Rowing' }).first().click();
  await joinGroup();
  await expect(maeve.getByRole('dialog').getByText('Tamsin has left the call')).toBeVisible();
  await expect(own).toHaveCount(1);
});

test('one member calls another', async ({ browser, baseURL }) => {
  const [caller, called] = await Promise.all([
    open(browser, 'ingrid.solheim@larkmoor.example', baseURL),
    open(browser, 'daniel.achterberg@larkmoor.example', baseURL),
  ]);
  const call = async () => {
    await caller.getByRole('button', { name: 'Start a video call' }).click();
    await caller.getByRole('dialog').getByRole('button', { name: 'Start a video call' }).click();
    await called.getByRole('alertdialog').getByRole('button', { name: 'Accept' }).click();
    // Each sees the other move.
    for (const page of [caller, called]) {
      await expect
        .poll(() => page.getByLabel('Guest').evaluate((video: HTMLVideoElement) => video.videoWidth))
        .toBeGreaterThan(0);
    }
  };
  await caller.goto('/messages/9');
  await called.goto('/messages/1');
  await call();
  await called.getByRole('button', { name: 'Hang up' }).click();
  await called.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(called.getByRole('log').getByText('The call has ended')).toBeVisible();
  await expect(caller.getByRole('log').getByText('The call has ended')).toBeVisible();
  await caller.getByRole('dialog').getByRole('button', { name: 'Close' }).click();

  await call();
  await called.reload();
  await expect(caller.getByRole('dialog').getByText('Daniel has left the call')).toBeVisible();
  await expect(called.getByRole('log').getByText('The call has ended')).toHaveCount(2);
});
