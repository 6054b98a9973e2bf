import { expect, test } from '@playwright/test';
import { accounts, signIn, stored } from './community';

test('a member reads the own profile, changes every section, and finds it again', async ({ page }) => {
  await signIn(page, 'priya.raghunath@larkmoor.example');
  await page.locator('#znHeaderProfileAvatar').click();
  await expect(page.getByRole('heading', { name: 'Priya Raghunath', level: 1 })).toBeVisible();
  await page.getByRole('link', { name: 'Edit profile' }).click();

  await page.getByLabel('First name').fill('');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('alert').filter({ hasText: 'First name' })).toBeVisible();
  await expect(page.getByLabel('First name')).toBeFocused();
  await page.getByLabel('First name').fill('Priya');
  await page.getByLabel('Summary').fill('Boats, bread and <b>brackets</b>.');
  await page.getByLabel('Website').fill('priya-rows.example');
  await page.getByLabel('Skype user name').fill('priya.rows');
  await page.locator('#editUserProfileCompanyInput').fill('Lantern');
  await page.getByRole('option', { name: 'Lanternfish Data, San Francisco' }).click();
  await expect(page.locator('#editUserProfileCompanyInput')).toHaveValue('Lanternfish Data');
  const experience = page.locator('section').filter({ has: page.getByRole('heading', { name: 'Experience' }) });
  const jobs = experience.getByRole('listitem');
  const jobsBefore = await jobs.count();
  await experience.getByRole('button', { name: 'Add' }).click();
  const job = jobs.nth(jobsBefore);
  await job.getByLabel('Title').fill('Ferryman');
  await job.getByLabel('Company').fill('Holmwick ferries');
  await job.getByLabel('From').fill('1/5/2001');
  await job.getByLabel('Until').fill('30/4/2003');
  const education = page.locator('section').filter({ has: page.getByRole('heading', { name: 'Further education' }) });
  const university = education.getByLabel('Other university');
  await university.fill('Holmwick');
  await education.getByRole('button', { name: 'Add' }).click();
  await university.last().fill('Vallmark');
  await university.first().fill('');
  await education.getByRole('button', { name: 'Remove 2' }).click();
  await expect(university).toHaveValue('');
  const saved = stored(page, /UserProfile\/\d+\/Edit/);
  await page.getByRole('button', { name: 'Save' }).click();
  await saved;
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled();

  await page.locator('edit-user-profile').getByRole('link', { name: 'View profile' }).click();
  await expect(page).toHaveURL(/\/user\/\d+$/);
  await page.reload();
  await expect(page.getByText('Boats, bread and <b>brackets</b>.')).toBeVisible();
  await expect(page.getByRole('listitem').filter({ hasText: 'Ferryman' })).toContainText(/Holmwick ferries.*May/s);
  await expect(page.getByRole('link', { name: 'priya-rows.example' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Skype' })).toBeVisible();
});

test('members write to one another, and administrators keep notes', async ({ page, browser }) => {
  await signIn(page);
  await page.goto('/user/4');
  await page.getByRole('button', { name: 'Message' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill('See you at the regatta?');
  await dialog.getByRole('button', { name: 'Send' }).click();
  await expect(dialog).toHaveCount(0);
  await expect(page.getByText('Administrator data')).toHaveCount(0);

  const office = await (await browser.newContext()).newPage();
  await signIn(office, accounts.admin);
  await office.goto('/user/4');
  await office.getByText('Administrator data').click();
  await office.getByRole('button', { name: 'Add a note' }).click();
  await office.getByLabel('Note', { exact: true }).fill('Speaks at the careers evening');
  await office.getByRole('link', { name: 'Feed', exact: true }).click();
  await office.getByRole('button', { name: 'Cancel' }).click();
  const noted = stored(office, /updateAdminData/);
  await office.getByRole('button', { name: 'Save' }).click();
  await noted;
  await office.reload();
  await office.getByText('Administrator data').click();
  await expect(office.getByText('Speaks at the careers evening')).toBeVisible();
});

test('whoever asks for help can choose the subject before or after writing', async ({ page }) => {
  await signIn(page);
  await page.goto('/user/4');
  const subjects = page.getByRole('combobox', { name: 'What is it about?' });
  await page.route(/user-message-templates/, async (route) => {
    await expect(subjects).toBeDisabled();
    await route.continue();
  });
  await page.getByRole('button', { name: 'Request help' }).click();
  const message = page.frameLocator('[role=dialog] iframe').getByRole('textbox');
  const choose = async (subject: string) => {
    await subjects.click();
    await page.getByRole('option', { name: subject }).click();
  };
  await choose('A look at a CV');
  await expect(message).toContainText('would you have a look at my CV?');
  await choose('Introductions to the right people');
  await expect(message).toHaveText('');
  await message.fill('You know everybody in Lisbon');
  await choose('A look at a CV');
  await expect(page.getByRole('button', { name: 'Send' })).toBeEnabled();
  await expect(message).toHaveText('You know everybody in Lisbon');
});
