import { expect, type Locator, type Page } from '@playwright/test';

/** The demo accounts of the local platform; one password opens them all. */
export const accounts = {
  member: 'hannah.brightwater@larkmoor.example',
  admin: 'admin@larkmoor.example',
  pending: 'pending@larkmoor.example',
};

const demoPassword = 'larkmoor';

/** Signs in through the form of the home page, as a member would. */
export async function signIn(page: Page, email = accounts.member): Promise<void> {
  await page.goto('/');
  await signInHere(page, email);
  await expect(page).toHaveURL(/\/feed/);
}

/** Signs in from the visitors' page on show, whatever that leads to. */
export async function signInHere(page: Page, email: string, password = demoPassword): Promise<void> {
  await page.getByRole('button', { name: 'Sign in' }).first().click();
  await page.getByLabel('E-mail').fill(email);
  await page.getByLabel('Password').fill(password);
  await page.getByLabel('Password').press('Enter');
}

/** Finds somebody in a field that offers people, and takes them by keyboard. */
export async function choosePerson(field: Locator, name: string): Promise<void> {
  await field.fill(name);
  await expect(field.page().getByRole('option', { name })).toBeVisible();
  await field.press('ArrowDown');
  await field.press('Enter');
}

/**
 * The platform's next answer to something that was saved there. To wait for before somebody loads a page anew: changes show
 * at once, and are sent a little later.
 */
export const stored = (page: Page, address: RegExp): Promise<unknown> =>
  page.waitForResponse((answer) => address.test(answer.url()) && answer.request().method() !== 'GET');
