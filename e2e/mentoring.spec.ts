import { expect, type Page, test } from '@playwright/test';
import { signIn } from './community';

test('a member asks for a mentor, who accepts, until one of them ends the relationship', async ({ browser }) => {
  const open = async (email: string): Promise<Page> => {
    const page = await (await browser.newContext()).newPage();
    await signIn(page, `${email}@larkmoor.example`);
    return page;
  };
  const [jonas, amara] = await Promise.all([open('jonas.albrecht'), open('amara.okonjolindqvist')]);
  const cardOf = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });
  const openRelationships = (page: Page) =>
    page.getByRole('navigation', { name: 'Mentoring' }).getByRole('link', { name: 'Relationships' }).click();

  await jonas.goto('/user/4');
  await jonas.getByRole('button', { name: 'Request mentoring' }).click();
  const dialog = jonas.getByRole('dialog');
  await dialog.getByRole('combobox').first().click();
  await jonas.getByRole('option').nth(1).click();
  await dialog.frameLocator('iframe').getByRole('textbox').fill('May I ask you about bridges over small rivers?');
  await dialog.getByRole('button', { name: 'Send' }).click();
  await expect(dialog).toHaveCount(0);

  await amara.getByRole('navigation', { name: 'Menu' }).getByRole('link', { name: 'Mentoring' }).click();
  await openRelationships(amara);
  await expect(amara).toHaveURL(/relationships\/pending$/);
  const request = cardOf(amara, 'Jonas Albrecht');
  await expect(request).toContainText('bridges over small rivers');
  await request.getByRole('button', { name: 'Accept' }).click();
  await amara.getByRole('button', { name: 'Approve' }).click();
  await expect(request).toHaveCount(0);
  await amara.getByRole('link', { name: 'Current' }).click();
  await expect(cardOf(amara, 'Jonas Albrecht')).toBeVisible();

  await jonas.goto('/mentoring');
  await openRelationships(jonas);
  const relationship = cardOf(jonas, 'Amara Okonjo-Lindqvist');
  await relationship.getByRole('button', { name: 'See details' }).click();
  await expect(relationship).toContainText('bridges over small rivers');
  await relationship.getByRole('button', { name: 'End this relationship' }).click();
  await jonas.getByRole('button', { name: 'Yes' }).click();
  await expect(relationship).toHaveCount(0);

  await amara.reload();
  await amara.getByRole('link', { name: 'Past' }).click();
  await expect(cardOf(amara, 'Jonas Albrecht')).toBeVisible();
});
