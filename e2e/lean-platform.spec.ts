import { expect, test } from '@playwright/test';
import { accounts, signIn } from './community';

const program = 'mentoring/programs/3f1c9a52-7d4e-4b1a-9c60-5d2e8f7a1b01';
const survey = '8a4d2f60-1b7c-4e95-a3d8-6c0e9b5f2d01';
const below = (address: string, pages: string) => pages.split(' ').map((page) => `${address}/${page}`);

const walks: [name: string, account: string, pages: string[]][] = [
  [
    'people',
    accounts.member,
    [
      ...below('', 'feed feed/1 messages messages/new messages/5 directory directory?view=1 invite-message/8'),
      ...below('', 'user/1 user/1/edit user/2 user/8 prepopulated/user/500047 privacy-policy terms-of-use'),
      ...below('/settings/1', 'account notifications privacy subscriptions'),
      ...below('/mentoring', 'settings programs relationships/pending relationships/current relationships/past'),
      '/mentoring',
    ],
  ],
  [
    'what members share',
    accounts.member,
    [
      ...below('', 'jobs jobs/post jobs/1 jobs/edit/4 events events/post events/1'),
      ...below('', 'business-hub business-hub/add business-hub/business/2 groups groups/create'),
      ...below('/photos-albums', 'photos/34 photos/create albums/5 albums/create'),
      ...below('', 'photos-albums resources resources/1 resources/create-folder'),
      `/survey/${survey}`,
      ...below(`/${program}`, 'users matches milestones surveys analytics users/search matches/search'),
    ],
  ],
  [
    'a group',
    accounts.admin,
    [
      ...below('/groups/8', 'feed events events/post resources resources/21 resources/21/upload photos-albums members'),
      ...below('/groups/8', 'jobs jobs/post messaging/message-users messaging/mailing-lists messaging/history about'),
      ...below('/groups/11', 'subgroups analytics admin/details admin/settings admin/approval admin/members'),
      ...below('/groups/11', 'admin/widgets admin/widgets/add admin/subgroups admin/import-jobs'),
    ],
  ],
  [
    'the volunteer portal',
    accounts.admin,
    [
      ...below('/volunteer', 'feed members photos-albums events about initiatives admin/details admin/settings'),
      ...below('/volunteer', 'admin/approval admin/members admin/widgets admin/initiatives admin/templates'),
      ...below('/volunteer', 'admin/initiatives/create admin/templates/create'),
      ...below('/volunteer/initiatives/3', 'feed members photos-albums events resources about admin/details'),
      ...below('/volunteer/initiatives/3', 'admin/settings admin/approval admin/members admin/widgets admin/templates'),
      ...below('/volunteer/initiatives/3/messaging', 'message-users mailing-lists history'),
    ],
  ],
  [
    'the settings of the platform',
    accounts.admin,
    [
      ...below('/admin/settings', 'general automatic-widgets admins region registration'),
      ...below('/admin', 'manage-jobs/settings manage-jobs/import/automated manage-jobs/import/history'),
      ...below('/admin', 'manage-events/import/automated manage-events/import/history news news/add news/edit/1'),
      ...below('/admin/crm/settings', 'connection sync-settings field-mapping advanced companies-list'),
      ...below('/admin', 'crm/issues-logs/sync-log giving-back/willing-to-help business-directory pwa'),
    ],
  ],
  [
    'the members of the platform',
    accounts.admin,
    [
      ...below('/admin/manage-users/approval', 'pending-users pending-groups pending-companies list-tools settings'),
      ...below('/admin/manage-users', 'affiliations profile-attributes user-data-management'),
      ...below('/admin/mentoring', 'settings templates templates/create programs programs/create'),
      ...below(`/admin/${program}`, 'users matches milestones milestones/create surveys analytics'),
      ...below('', 'user/8 user/8/edit settings/8/notifications settings/8/privacy settings/2/privacy'),
    ],
  ],
  [
    'reports and mail',
    accounts.admin,
    [
      ...below('/admin/analytics', 'engagement willing-to-give mentoring business-directory safe-guarding'),
      ...below('/admin/analytics', 'case-metrics virtual-chat jobs'),
      ...below('/admin/mail', 'message-users mailing-lists digest digest/schedule automatic-emails history'),
      ...below('/admin', `badges badges/add surveys surveys/create surveys/edit/${survey}`),
      ...below('', 'events/1/edit photos-albums/albums/edit/5 resources/1/edit resources/1/upload business-hub/edit/2'),
    ],
  ],
];

// Some twenty-five pages each, which take their time on a busy machine.
test.setTimeout(400_000);

for (const [name, account, pages] of walks) {
  test(`everything opens where the platform leaves out what is empty: ${name}`, async ({ page }) => {
    const faults: string[] = [];
    page.on('pageerror', ({ message }) => faults.push(message));
    page.on('console', (message) => {
      if (message.type() === 'error') {
        faults.push(message.text());
      }
    });
    const outlines = () =>
      page.evaluate(() => {
        const isInView = ({ top, bottom }: DOMRect) => bottom > 0 && top < innerHeight;
        return [...document.querySelectorAll('.bone')].filter(
          (bone) => bone.checkVisibility() && isInView(bone.getBoundingClientRect()),
        ).length;
      });
    await signIn(page, account);
    for (const address of pages) {
      faults.length = 0;
      await page.goto(address);
      await expect.poll(outlines, address).toBe(0);
      const [path = ''] = address.split('?');
      expect.soft(new URL(page.url()).pathname, address).toContain(path);
      expect.soft(faults, address).toEqual([]);
      await expect.soft(page.getByRole('alertdialog').or(page.getByRole('dialog')), address).toHaveCount(0);
    }
  });
}

test('a newcomer is asked for all fields where the platform leaves out the lists that some of them lack', async ({
  page,
}) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Join the community' }).click();
  await page.getByRole('button', { name: /Register with your e-mail/ }).click();
  await page.locator('#basicProfileAffiliationSelect').getByRole('combobox').click();
  await page.getByRole('option').first().click();
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('Date of birth')).toBeVisible();
  await expect(page.getByLabel('Interests')).toBeVisible();
});

test('a search without a hit says so where the platform leaves out the empty list', async ({ page }) => {
  await signIn(page, accounts.admin);
  const boards = [
    ['/groups/8/members', '0 results'],
    ['/volunteer/members', 'Nobody fits all of this'],
    ['/groups', 'No groups found'],
    ['/photos-albums', 'Nothing was found.'],
  ] as const;
  for (const [address, answer] of boards) {
    await page.goto(address);
    const search = page.getByRole('textbox', { name: /Search|Name/ }).first();
    await search.fill('zzzzqq');
    await search.press('Enter');
    await expect(page.getByText(answer).first(), address).toBeVisible();
  }
});
