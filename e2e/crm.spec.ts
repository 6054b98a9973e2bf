import { expect, test } from '@playwright/test';
import { accounts, choosePerson, notice, signIn } from './community';

test.use({ serviceWorkers: 'block' });
// They share the link to the CRM, which one of them ends and renews.
test.describe.configure({ mode: 'default' });

test('an administrator connects the CRM anew, and tries the exchange with one member', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/crm/settings');
  await page.getByRole('button', { name: 'Disconnect' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Disconnect' }).click();
  await page.getByRole('button', { name: 'Connect', exact: true }).click();
  await page.getByRole('link', { name: 'Larkmoor alumni relations' }).click();
  await expect(page).toHaveURL(/\/admin\/crm\/settings\/connection$/);
  await expect(page.getByText('Larkmoor alumni relations')).toBeVisible();

  await page.getByRole('link', { name: 'Sync settings' }).click();
  const tryNow = page.getByRole('button', { name: 'Test now' });
  await expect(tryNow).toBeDisabled();
  await choosePerson(page.getByRole('combobox', { name: 'Test members' }), 'Hannah Brightwater');
  const told = notice(page, 'The changes of the test members were sent');
  await tryNow.click();
  await told;

  const batches = page.getByRole('link', { name: 'Batch processing' });
  const save = async (mode: string) => {
    await page.getByRole('combobox', { name: 'Send changes' }).click();
    await page.getByRole('option', { name: mode }).click();
    await page.getByRole('button', { name: 'Save' }).click();
  };
  await save('In batches');
  await expect(batches).toBeVisible();
  await save('Every hour');
  await expect(batches).toBeHidden();
  await page.reload();
  await expect(page.getByRole('row', { name: 'Hannah Brightwater' })).toBeVisible();
});

test('a change of a member waits, is sent from the batch board, and the log tells what came of it', async ({
  page,
  browser,
}) => {
  await signIn(page, 'paige.beckett218@larkmoor.example');
  await page.locator('#znHeaderProfileAvatar').click();
  await page.getByRole('link', { name: 'Edit profile' }).click();
  await page.getByLabel('Job title').fill('Night ferry captain');
  const told = notice(page, 'Saved');
  await page.getByRole('button', { name: 'Save' }).click();
  await told;

  const office = await (await browser.newContext()).newPage();
  await signIn(office, accounts.admin);
  await office.goto('/admin/crm/issues-logs');
  await office.getByLabel('Search').fill('Paige');
  const entry = office.getByRole('row').filter({ hasText: 'Night ferry captain' });
  await expect(entry).toContainText('Waiting');

  await office.goto('/admin/crm/settings/batch-processing');
  const change = office.getByRole('row').filter({ hasText: 'Night ferry captain' });
  await change.getByRole('checkbox').check({ force: true });
  await office.getByRole('button', { name: 'Sync', exact: true }).click();
  await expect(change).toHaveCount(0);

  await office.goto('/admin/crm/issues-logs');
  // The numbers come with the whole log, not with what a search finds.
  await office.getByRole('button', { name: /Done \(\d+\)/ }).click();
  await office.getByLabel('Search').fill('Paige');
  await expect(office.getByRole('row')).toHaveCount(2);
  await expect(entry).toContainText('Done');
  await entry.getByRole('link').first().click();
  await expect(office.getByRole('heading', { name: 'Paige Beckett' })).toBeVisible();
  await office.goBack();
  await expect(entry).toContainText('Done');
  await expect(office.getByRole('button', { name: /Done \(\d+\)/, pressed: true })).toBeVisible();
  await office.getByRole('button', { name: 'Send me the list' }).click();
  await expect(office.getByRole('dialog')).toContainText('by e-mail');
});

test('an administrator decides which fields the CRM gets', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/crm/settings/field-mapping');
  const rows = page.locator('field-mapping-row');
  const dateOfBirth = rows.filter({ hasText: 'Date of birth' });
  await expect(dateOfBirth).toBeVisible();

  await page.getByRole('button', { name: 'Add field' }).click();
  const dialog = page.getByRole('dialog', { name: 'Add field' });
  const choose = async (name: string, option: string) => {
    await dialog.getByRole('combobox', { name, exact: true }).click();
    await page.getByRole('option', { name: option, exact: true }).click();
  };
  await choose('Field type', 'Degrees');
  await choose('Subtype', 'Degree');
  await dialog.getByLabel('Field in the CRM').fill('Education: subject');
  await dialog.getByRole('button', { name: 'Save' }).click();
  const refusal = page.getByRole('dialog').filter({ hasText: 'This field already exists' });
  await refusal.getByRole('button', { name: 'Close' }).click();
  await choose('Subtype', 'Subject');
  await expect(dialog.getByLabel('Field in the CRM')).toHaveValue('Education: subject');
  const told = notice(page, 'Saved');
  await dialog.getByRole('button', { name: 'Save' }).click();
  await told;

  const subject = rows.filter({ hasText: 'Subject' });
  await subject.getByRole('combobox').selectOption('Test');
  await dateOfBirth.getByRole('checkbox').press('Space');
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('Unsaved changes')).toBeVisible();
  await page.getByRole('button', { name: 'Save now' }).click();
  await expect(page.getByText('Unsaved changes')).toHaveCount(0);

  await page.reload();
  await expect(subject.getByRole('combobox')).toHaveValue('1');
  await expect(dateOfBirth).toHaveCount(0);
  await subject.getByRole('button', { name: 'Subject' }).click();
  await expect(subject.getByLabel('Field in the CRM')).toHaveValue('Education: subject');
});

test('companies of the CRM become employers that members can name', async ({ page }) => {
  await signIn(page, accounts.admin);
  await page.goto('/admin/crm/settings/companies-list');
  await page.getByRole('button', { name: 'Import from the CRM' }).click();
  const company = page.getByRole('row', { name: 'Easterby Clockmakers' });
  await company.getByRole('checkbox').press('Space');
  await page.getByRole('button', { name: 'Add to list' }).click();
  await expect(company).toHaveCount(0);

  await page.goto('/jobs');
  await page.locator('app-jobs').getByRole('link', { name: 'Post a job' }).click();
  await page.getByRole('combobox', { name: 'Company' }).fill('easterby');
  await expect(page.getByRole('option', { name: 'Easterby Clockmakers' })).toBeVisible();
});
