import {
  type CrmCompanySetting,
  CrmProviderStatus,
  type CrmSyncSettings,
  isConnected,
} from '../../../../src/admin/crm/model/crm-settings.ts';
import { CrmExecutionType } from '../../../../src/core/crm/crm-execution-type.ts';
import { baseUser } from '../../../community/cards.ts';
import { knownPeople, personById } from '../../../community/people.ts';
import { Failure } from '../../../server/answers.ts';
import type { Feature } from '../../../server/feature.ts';
import { date, kindOf, list, number, record, type Shape, whole, words } from '../../../server/shape.ts';
import { type CrmLink, linkOf, links } from '../link.ts';
import { collectUpdates, sendUpdates } from '../updates.ts';
import { parameters, saveParameters } from './parameters.ts';
import { authorizationUrl, showSignIn, verifyCallback } from './sign-in.ts';
import { texts } from './texts.ts';

const HOUR = 3_600_000;

const { On, Test } = CrmExecutionType;
const isSending = ({ settings, syncMode }: CrmLink): boolean =>
  settings.status === 'Connected' && (syncMode === On || syncMode === Test);

/** The connection to the CRM, and when changes go there. */
export default {
  texts,
  routes({ admin, open }) {
    let lastRun = Date.now();
    setInterval(() => {
      lastRun = Date.now();
      for (const link of Object.values(links).filter(isSending)) {
        sendUpdates(link, link.syncMode === Test ? link.testUsersIds : undefined);
      }
    }, HOUR).unref();

    const syncSettings = (link: CrmLink): CrmSyncSettings => ({
      syncMode: link.syncMode,
      testUsers: link.testUsersIds.map((id) => baseUser(personById(id))),
      crmCompanySettings: link.crmCompanySettings,
      lastSync: link.lastSync?.toISOString() ?? null,
      nextSync: isSending(link) ? new Date(lastRun + HOUR).toISOString() : null,
      status: CrmProviderStatus[link.settings.status ?? 'Unauthorized'],
    });
    const save = (link: CrmLink, { syncMode, testUsersIds, crmCompanySettings }: SyncChoices): void => {
      Object.assign(link, { syncMode, testUsersIds: knownPeople(testUsersIds), crmCompanySettings });
    };

    admin.get('/Crm/platform-settings', (call) => linkOf(call).settings);
    admin.post('/Crm/platform-settings', parameters, (call) => {
      saveParameters(linkOf(call), call.body);
      return true;
    });
    admin.get('/Crm/authorization-url', authorizationUrl);
    open.get('/outside/crm/sign-in', showSignIn);
    admin.post('/Crm/verify-callback', record({ code: words() }), verifyCallback);
    admin.post('/Crm/disconnect', (call) => {
      const link = linkOf(call);
      link.settings = { ...link.settings, status: 'Unauthorized', connectedTo: undefined };
      return link.settings;
    });

    admin.get('/Crm/sync-settings', (call) => syncSettings(linkOf(call)));
    admin.post('/Crm/sync-settings', syncChoices, (call) => {
      const link = linkOf(call);
      save(link, call.body);
      return syncSettings(link);
    });
    admin.post('/Crm/test-now', syncChoices, (call) => {
      const link = linkOf(call);
      if (!isConnected(link.settings.status)) {
        throw new Failure(400, 'The community is not connected to its CRM.');
      }
      save(link, call.body);
      sendUpdates(link, link.testUsersIds);
      return syncSettings(link);
    });
    admin.post('/crm/collect-updates', record({ fromDate: date }), (call) =>
      collectUpdates(linkOf(call), new Date(call.body.fromDate)),
    );
  },
} satisfies Feature;

interface SyncChoices {
  syncMode: CrmExecutionType;
  testUsersIds: number[];
  crmCompanySettings: CrmCompanySetting[];
}

const syncChoices = record<SyncChoices>({
  syncMode: kindOf<CrmExecutionType>(CrmExecutionType),
  testUsersIds: list(number),
  crmCompanySettings: list(whole<CrmCompanySetting>()),
}) as unknown as Shape<SyncChoices>;
