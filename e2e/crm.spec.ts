import { expect, test } from '@playwright/test';
import { accounts, choosePerson, notice, signIn } from './community';

test.use({ serviceWorkers: 'block' });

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
  await tryNow.click();
  await notice(page, 'The changes of the test members were sent');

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
