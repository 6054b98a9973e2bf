import { expect, type Page, test } from '@playwright/test';
import { accounts, signIn } from './community';
import { picture, video } from './own-files';

const TITLE = 'First alumni hike of the season';

test('two members talk below a post, each in a browser of their own', async ({ browser }) => {
  const openFeed = async (email: string): Promise<Page> => {
    const page = await (await browser.newContext()).newPage();
    await signIn(page, email);
    return page;
  };
  const hannah = await openFeed(accounts.member);
  const ruth = await openFeed(accounts.admin);
  const post = (page: Page) => page.getByRole('article').filter({ hasText: TITLE });
  const comment = (page: Page) => post(page).locator('feed-item-comment').filter({ hasText: 'Count me in' }).first();

  await post(hannah).scrollIntoViewIfNeeded();
  await post(hannah).getByLabel('Write a comment').pressSequentially('Count me in! And you, @Ruth');
  await hannah.getByRole('option', { name: 'Ruth Pemberley-Cho' }).click();
  await post(hannah).getByRole('button', { name: 'Send' }).click();
  await expect(comment(hannah).getByRole('link', { name: '@Ruth Pemberley-Cho' })).toBeVisible();

  await ruth.getByRole('button', { name: 'Notifications' }).click();
  await ruth.getByText('Hannah Brightwater mentioned you').first().click();
  await expect(ruth).toHaveURL(/\/feed\/\d+/);
  await comment(ruth).getByRole('button', { name: 'Like', exact: true }).first().click();
  await expect(comment(ruth).getByText('1 Like')).toBeVisible();
  await comment(ruth).getByRole('button', { name: 'Reply' }).first().click();
  await ruth.getByLabel('Write a reply').fill('Only if it is flatter');
  await comment(ruth).getByRole('button', { name: 'Send' }).click();
  await expect(comment(ruth).getByText('1 Reply')).toBeVisible();

  // A notification about the post on show brings what is new, and leaves what is being written.
  await ruth.getByLabel('Write a comment').fill('Who brings the map?');
  await post(hannah).getByLabel('Write a comment').pressSequentially('There will be tea, @Ruth');
  await hannah.getByRole('option', { name: 'Ruth Pemberley-Cho' }).click();
  await post(hannah).getByRole('button', { name: 'Send' }).click();
  await expect(post(hannah).getByText('There will be tea')).toBeVisible();
  await ruth.getByRole('button', { name: 'Notifications' }).click();
  await ruth.getByText('Hannah Brightwater mentioned you').first().click();
  await expect(ruth.getByText('There will be tea')).toBeVisible();
  await expect(ruth.getByLabel('Write a comment')).toHaveValue('Who brings the map?');

  await hannah.reload();
  await expect(comment(hannah)).toContainText('Only if it is flatter');
  await comment(hannah).getByRole('button', { name: 'More' }).first().click();
  await hannah.getByRole('menuitem', { name: 'Delete' }).click();
  await hannah.getByRole('button', { name: 'Delete' }).click();
  await expect(comment(hannah)).toHaveCount(0);
});

test('a post with pictures and a video is written, looked at, changed and deleted', async ({ page }) => {
  const text = `Three things from the attic, ${Date.now()}`;
  const composer = page.locator('post-dialog');
  const post = page.getByRole('article').filter({ hasText: text });
  const viewer = page.getByRole('dialog', { name: 'Photo' });
  const place = viewer.getByRole('status').first();
  const choose = async (item: string) => {
    await post.locator('header').getByRole('button', { name: 'More' }).click();
    await page.getByRole('menuitem', { name: item }).click();
  };

  await signIn(page);
  await page.getByRole('button', { name: 'What’s on your mind' }).click();
  await composer.frameLocator('iframe').getByRole('textbox').fill(text);
  const files = [await picture(page, 'lamp.jpg'), await picture(page, 'trunk.jpg'), await video(page, 'clock.webm')];
  await composer.getByLabel('Photos and videos').first().setInputFiles(files);
  await expect(composer.getByRole('button', { name: 'Remove' })).toHaveCount(3);

  await page.route('**/storage/**', (route) => route.abort());
  await composer.getByRole('button', { name: 'Post', exact: true }).click();
  await page.getByText('A video could not be uploaded').waitFor();
  await page.getByRole('dialog', { name: 'That did not work' }).getByRole('button', { name: 'Close' }).click();
  await page.unroute('**/storage/**');
  await composer.getByRole('button', { name: 'Post', exact: true }).click();
  await expect(composer).toHaveCount(0);

  await expect(post).toBeInViewport();
  await post.getByRole('button', { name: 'Photo 2' }).click();
  await expect(place).toHaveText('Photo 2 / 3');
  await page.keyboard.press('ArrowLeft');
  // Each photo has a field of its own.
  await expect(place).toHaveText('Photo 1 / 3');
  await viewer.getByLabel('Write a reply').fill('Does it still work?');
  await page.keyboard.press('ArrowRight');
  await viewer.getByRole('button', { name: 'Send' }).click();
  await expect(viewer.getByText('Does it still work?')).toBeVisible();
  await viewer.getByRole('button', { name: 'Back' }).click();

  await choose('Edit');
  await composer.getByRole('button', { name: 'Remove lamp.jpg' }).click();
  await composer.getByRole('button', { name: 'Save' }).click();
  await expect(post.getByRole('button', { name: /^Photo \d/ })).toHaveCount(2);
  await choose('Delete');
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(post).toHaveCount(0);
});

test('what somebody wrote covers nothing but its own place', async ({ page }) => {
  const spread = 'display:flex; place-content:center; place-items:center; width:10px; height:10px';
  const cover = 'flex:none; width:3000px; height:3000px; opacity:0.1';
  await page.route('**/feed?*', async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { content: { data: { text: string }[] } };
    answer.content.data[0]!.text = `<div style="${spread}"><a href="https://other.example" style="${cover}">Look</a></div>`;
    await route.fulfill({ response, json: answer });
  });
  await signIn(page);
  const post = page.getByRole('article').filter({ has: page.getByRole('link', { name: 'Look' }) });
  await post.locator('header').getByRole('button', { name: 'More' }).click();
  await page.getByRole('menuitem', { name: /Report/ }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
});
