import {
  type CrmProviderStatusName,
  isConnected,
  type PlatformCrmSettingsUpdate,
} from '../../../../src/admin/crm/model/crm-settings.ts';
import { CrmType } from '../../../../src/core/crm/crm-type.ts';
import { oneOf, record, type Shape, text } from '../../../server/shape.ts';
import type { CrmLink } from '../link.ts';

/** BBCRM lets every user in who has this password, which nobody gets to see. */
const password = 'larkmoor';
/** What the CRMs have. Anything else connects, but exchanges nothing. */
const infoSources = ['Community', 'Website'];
const constituentObjects = ['Contact', 'Account'];

const ifGiven =
  <T>(shape: Shape<T>): Shape<T | undefined> =>
  (value, name) =>
    value === undefined ? undefined : shape(value, name);
const line = ifGiven(text(255));

export const parameters = record<PlatformCrmSettingsUpdate>({
  Url: line,
  UserName: line,
  Password: line,
  Domain: line,
  DataBase: line,
  InfoSource: line,
  BatchTemplate: line,
  companiesDataSource: line,
  ConstituentObject: line,
  Version: line,
  IdFieldName: line,
  CustomLoginUrl: line,
  ConnectionEnvironment: ifGiven(oneOf('Live', 'Sandbox')),
});

/** Whoever is signed in stays so; whether anything is exchanged depends on the parameters. */
export function statusWith({ crmType, settings }: CrmLink): CrmProviderStatusName {
  const isKnown =
    crmType === CrmType.BBCRM
      ? infoSources.includes(settings.infoSource ?? '')
      : crmType !== CrmType.SalesForce || constituentObjects.includes(settings.constituentObject ?? '');
  return isKnown ? 'Connected' : 'ConfigurationError';
}

/** A password connects at once. */
export function saveParameters(link: CrmLink, { Password, ...update }: PlatformCrmSettingsUpdate): void {
  const changes = Object.entries(update).filter(([, value]) => value !== undefined);
  Object.assign(
    link.settings,
    Object.fromEntries(changes.map(([name, value]) => [name.charAt(0).toLowerCase() + name.slice(1), value])),
  );
  if (Password !== undefined) {
    link.settings.status = signIn(link, Password);
  } else if (isConnected(link.settings.status)) {
    link.settings.status = statusWith(link);
  }
}

function signIn(link: CrmLink, typed: string): CrmProviderStatusName {
  if (!/^https?:/.test(link.settings.url ?? '')) {
    return 'ProviderError';
  }
  return typed === password ? statusWith(link) : 'Unauthorized';
}
