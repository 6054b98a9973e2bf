import { expect, test, type Locator, type Page } from '@playwright/test';
import { platform } from './community';

/** Opens the link of the last mail that the platform has sent to an address. */
async function followMail(page: Page, to: string): Promise<void> {
  const answer = await page.request.get(`${platform}/mail/latest?to=${to}`);
  const { body } = (await answer.json()) as { body: string };
  await page.goto(/href="([^"]+)"/.exec(body)![1]!.replaceAll('&amp;', '&'));
}

/** Leaves for an outside provider and comes back as the person that it is told. */
async function comeFrom(page: Page, provider: string, name: string): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: 'Join the community' }).click();
  await page.getByRole('button', { name: provider }).click();
  await page.getByRole('link', { name }).first().click();
}

async function chooseAffiliation(page: Page): Promise<void> {
  await chooseOption(page.locator('#basicProfileAffiliationSelect').getByRole('combobox'), 0);
  for (const name of ['Degree', 'Subject', 'Year of graduation']) {
    await chooseOption(page.getByRole('combobox', { name }).first(), 1);
  }
}

async function chooseOption(field: Locator, index: number): Promise<void> {
  const options = field.page().getByRole('option');
  await field.click();
  await options.nth(index).click();
  await field.page().keyboard.press('Escape');
  // The next list has options, too.
  await expect(options).toHaveCount(0);
}

test('a visitor registers with an e-mail address and waits for approval', async ({ page }) => {
  const email = `mira.${Date.now()}@post.example`;
  await page.goto('/');
  await page.getByRole('button', { name: 'Join the community' }).click();
  await page.getByRole('button', { name: /Register with your e-mail/ }).click();

  await page.locator('#basicProfileFirstNameInput').fill('Mira');
  await page.locator('#basicProfileContinueButton').click();
  await expect(page.locator('#basicProfileFirstNameInput')).toHaveValue('Mira');
  await page.locator('#basicProfileLastNameInput').fill('Tolland');
  await page.locator('#basicProfileEmailNameInput').fill(`mistyped.${email}`);
  await page.locator('#basicProfilePasswordInput').fill('Secret12!');
  await page.locator('#basicProfileConfirmPasswordInput').fill('Secret12!');
  await chooseAffiliation(page);
  await page.locator('#basicProfileTermsOfUseCheckBox').check();
  await page.locator('#basicProfileContinueButton').click();
  await page.getByRole('button', { name: 'Use another address' }).click();
  await page.locator('#basicProfileEmailNameInput').fill(email);
  await page.locator('#basicProfileContinueButton').click();
  await expect(page.getByText(email, { exact: true })).toBeVisible();

  await followMail(page, email);
  await page.getByRole('combobox', { name: 'Location' }).fill('Lisbon');
  await page.getByRole('option').first().click();
  await page.getByLabel('Job title').fill('Diver');
  const otherTab = await page.context().newPage();
  await otherTab.goto('/');
  await expect(otherTab.locator('#pendingMessage')).toBeVisible();
  await otherTab.close();
  await page.getByLabel('Company').fill('Own Ltd');
  await page.locator('#advancedProfileContinueButton').click();
  await page.getByRole('checkbox').first().check();
  await page.locator('#willingToHelpContinueButton').click();
  await page.locator('#subscriptionsUpdateButton').click();
  await expect(page.locator('pending-user')).toBeVisible();
});

test('a newcomer registers with an outside provider and goes on after a reload', async ({ page }) => {
  await comeFrom(page, 'Google', 'Aurelio Santoro');
  await expect(page.locator('#basicProfileFirstNameInput')).toHaveValue('Aurelio');
  await expect(page).not.toHaveURL(/token/);
  await page.reload();
  await chooseAffiliation(page);
  await page.locator('#basicProfileTermsOfUseCheckBox').check();
  await page.locator('#basicProfileContinueButton').click();
  await expect(page.getByLabel('Job title')).toBeVisible();
  await page.reload();
  await page.getByRole('combobox', { name: 'Location' }).fill('Lisbon');
  await page.getByRole('option').first().click();
  await page.getByLabel('Job title').fill('Diver');
  await page.locator('#advancedProfileContinueButton').click();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByLabel('Job title')).toHaveValue('Diver');
  await page.locator('#advancedProfileContinueButton').click();
  await page.locator('#willingToHelpContinueButton').click();
  await page.locator('#subscriptionsUpdateButton').click();
  await expect(page).toHaveURL(/\/feed/);
});

test('an administrator accepts an invitation', async ({ page }) => {
  await followMail(page, 'dean@larkmoor.example');
  await expect(page.locator('#basicProfileFirstNameInput')).toHaveValue('Odile');
  await expect(page).not.toHaveURL(/invitedCode/);
  await page.reload();
  await page.locator('#basicProfilePasswordInput').fill('Secret12!');
  await page.locator('#basicProfileConfirmPasswordInput').fill('Secret12!');
  await page.locator('#basicProfileContinueButton').click();
  await expect(page).toHaveURL(/\/feed/);
});

test('a member links a new login to the account', async ({ page }) => {
  await comeFrom(page, 'LinkedIn', 'Ruth Pemberley-Cho');
  await expect(page).toHaveURL(/\/account\/sync$/);
  await page.getByRole('button', { name: 'Add LinkedIn' }).click();
  await expect(page).toHaveURL(/\/feed/);
});

test('a member replaces a forgotten password', async ({ page }) => {
  const email = 'ebba.mikkelsen160@larkmoor.example';
  await page.goto('/account/forgotPassword');
  await page.getByLabel('E-mail').fill(email);
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page.getByText(email)).toBeVisible();
  await followMail(page, email);
  await expect(page).toHaveURL(/\/forgotPassword$/);
  await page.getByLabel('Password', { exact: true }).fill('Another12!');
  await page.getByLabel('Password again').fill('Another12!');
  await page.getByRole('button', { name: 'Send' }).click();
  await expect(page).toHaveURL(/\/feed/);
});
