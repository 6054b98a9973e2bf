import { expect, test } from '@playwright/test';
import { accounts, notice, signIn } from './community';

// The client's own worker would hold back what has just changed; its offer of notifications would cover the page.
test.use({ serviceWorkers: 'block' });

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
  await dialog.getByRole('button', { name: 'Save' }).click();
  await notice(page, 'Saved');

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
