import type { BusinessSettings } from '../../../src/business/model/business-settings.ts';
import { csv, readCsv } from '../../server/csv.ts';
import type { Routes } from '../../server/feature.ts';
import { flag } from '../../server/shape.ts';

export const businessSettings: BusinessSettings = {
  isAdminApproval: true,
  isPaymentLinkOn: true,
  linkUrl: 'https://giving.larkmoor.example/premium?from=directory&year=2026',
  sortOptionsAlphabetically: false,
};

/** What a business can be, in the order in which administrators listed it. */
export const businessCategories: string[] = [
  'Food and drink',
  'Law and tax',
  'Building and repairs',
  'Boats and water',
  'Design and print',
  'Health',
  'Software',
  'Teaching',
  'Travel',
];

/** How the business directory works. */
export function businessSettingsRoutes({ get, admin }: Routes): void {
  get('/businesses/settings', () => businessSettings);
  admin.get('/businesses/admin/payment-settings/update-link', ({ query }) => {
    businessSettings.linkUrl = query['paymentLink'] || null;
    return true;
  });
  admin.put('/businesses/admin/payment-settings/update-premium-option', flag, ({ body }) => {
    businessSettings.isPaymentLinkOn = body;
    return true;
  });
  admin.put('/businesses/admin/approval-settings', flag, ({ body }) => {
    businessSettings.isAdminApproval = body;
    return true;
  });

  admin.post('/businesses/admin/categories/alphabetical/:isOn', ({ params }) => {
    businessSettings.sortOptionsAlphabetically = params['isOn'] === 'true';
    return true;
  });
  admin.get('/businesses/admin/categories/template', () => categoryList([]));
  admin.get('/businesses/admin/categories/file', () => categoryList(businessCategories));
  admin.post('/businesses/admin/categories/file/:replace', ({ params, files: [file] }) => {
    const names = readCsv(file, ['Category']).map(([name = '']) => name.trim());
    const kept = params['replace'] === 'true' ? [] : businessCategories;
    businessCategories.splice(0, Infinity, ...new Set([...kept, ...names.filter(Boolean)]));
    return true;
  });
}

const categoryList = (names: readonly string[]) =>
  csv('business-categories.csv', [['Category'], ...names.map((name) => [name])]);
