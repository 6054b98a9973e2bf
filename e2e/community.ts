import { type APIRequestContext, expect, type Locator, type Page } from '@playwright/test';
import { localSettings } from '../scripts/local-settings.mjs';
import type { TokenResponse } from '../src/core/gateway/token-response';
import { LocalStorageKey } from '../src/core/storage/local-storage-key';

/** Where the journeys reach the local platform without the client. */
export const platform = localSettings(0, Number(process.env['E2E_PLATFORM_PORT'] ?? 64600)).API_URL;

/** The demo accounts of the local platform; one password opens them all. */
export const accounts = {
  member: 'hannah.brightwater@larkmoor.example',
  admin: 'admin@larkmoor.example',
  pending: 'pending@larkmoor.example',
};

const demoPassword = 'larkmoor';

/** Opens a session of its own at the platform: whoever signs out ends nobody else's. */
export async function openSession(request: APIRequestContext, username: string): Promise<TokenResponse> {
  const form = { grant_type: 'password', username, password: demoPassword };
  const answer = await request.post(`${platform}/token`, { form });
  expect(answer.ok(), `${username} signs in`).toBe(true);
  return (await answer.json()) as TokenResponse;
}

/** Opens the feed as a member who has signed in just now. */
export async function signIn(page: Page, email = accounts.member): Promise<void> {
  const session = await openSession(page.request, email);
  // Stored once, as the client does, so that a later sign-out holds. This file is the client's, and does not start it.
  await page.goto('/assets/like.json');
  await page.evaluate((entries) => entries.forEach(([key, value]) => localStorage.setItem(key, value)), [
    [LocalStorageKey.authToken, `bearer ${session.access_token}`],
    [LocalStorageKey.authTokenExpires, session['.expires']],
  ] as const);
  await page.goto('/feed');
  await expect(page).toHaveURL(/\/feed/);
}

/** Signs in through the form of the visitors' page on show, whatever that leads to. */
export async function signInHere(page: Page, email: string, password = demoPassword): Promise<void> {
  await page.getByRole('button', { name: 'Sign in' }).first().click();
  await page.getByLabel('E-mail').fill(email);
  await page.getByLabel('Password').fill(password);
  await page.getByLabel('Password').press('Enter');
}

/** A short notice. To wait for before the step that brings it, as it goes by itself after two seconds. */
export const notice = (page: Page, text: string): Promise<unknown> =>
  page.waitForFunction(
    (wanted) => document.querySelector('mat-snack-bar-container')?.textContent?.includes(wanted),
    text,
    // Not frame by frame: a busy machine may draw none in that time.
    { polling: 100 },
  );

/** Finds somebody in a field that offers people, and takes them by keyboard. */
export async function choosePerson(field: Locator, name: string): Promise<void> {
  await field.fill(name);
  // Until the answer is there, the list may offer what it did before.
  await expect(field.page().getByRole('option')).toHaveText([new RegExp(name)]);
  await field.press('ArrowDown');
  await field.press('Enter');
}

/**
 * The platform's next answer to something that was saved there. To wait for before somebody loads a page anew: changes show
 * at once, and are sent a little later.
 */
export const stored = (page: Page, address: RegExp): Promise<unknown> =>
  page.waitForResponse((answer) => address.test(answer.url()) && answer.request().method() !== 'GET');
