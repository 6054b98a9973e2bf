import { FieldControlType } from '../../../src/core/category-fields/field-control-type.ts';
import { CrmExecutionType } from '../../../src/core/crm/crm-execution-type.ts';
import { CrmType } from '../../../src/core/crm/crm-type.ts';
import type { PlatformCrmFieldSetting } from '../../../src/admin/crm/model/crm-fields.ts';
import type { CrmCompanySetting, PlatformCrmSettings } from '../../../src/admin/crm/model/crm-settings.ts';
import type { Call } from '../../server/feature.ts';
import { usualFields } from './fields/available-fields.ts';
import { settings as serverSettings } from '../../server/settings.ts';

/** How the community is linked to one CRM. */
export interface CrmLink {
  crmType: CrmType;
  settings: PlatformCrmSettings;
  syncMode: CrmExecutionType;
  testUsersIds: number[];
  crmCompanySettings: CrmCompanySetting[];
  lastSync: Date | null;
  fields: PlatformCrmFieldSetting[];
}

const linkTo = (crmType: CrmType, settings: PlatformCrmSettings): CrmLink => ({
  crmType,
  settings,
  syncMode: CrmExecutionType.On,
  testUsersIds: [],
  crmCompanySettings: [
    { key: 'companyRelationship', value: 'Employer', controlType: FieldControlType.FreeTextControl },
  ],
  lastSync: settings.status === 'Connected' ? new Date() : null,
  fields: usualFields(),
});

/**
 * The college's own CRM, and those of whoever opens the client at "dark.localhost" and "light.localhost", so that every
 * kind can be tried.
 */
export const links: Record<string, CrmLink> = {
  localhost: linkTo(CrmType.NXT, {
    status: 'Connected',
    connectedTo: 'Larkmoor development office',
    applicationId: 'lrk-app-31C7-0FD2',
    companiesDataSource: 'Employers',
  }),
  dark: linkTo(CrmType.BBCRM, { status: 'Unauthorized' }),
  light: linkTo(CrmType.SalesForce, { status: 'Unauthorized' }),
};

/** Where the caller has the client open. */
export function clientOf({ headers }: Call): URL {
  return new URL(headers['origin'] ?? headers['referer'] ?? serverSettings.clientUrl);
}

/** The link of the community that the caller has open. */
export function linkOf(call: Call): CrmLink {
  const [subdomain = ''] = clientOf(call).hostname.split('.');
  return links[subdomain] ?? links['localhost']!;
}
