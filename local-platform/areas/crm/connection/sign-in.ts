import { randomUUID } from 'node:crypto';
import type { PlatformCrmSettings } from '../../../../src/admin/crm/model/crm-settings.ts';
import { CrmType } from '../../../../src/core/crm/crm-type.ts';
import { Failure, type Bare } from '../../../server/answers.ts';
import type { Call } from '../../../server/feature.ts';
import { escapeHtml, page } from '../../../server/page.ts';
import { clientOf, type CrmLink, linkOf } from '../link.ts';
import { statusWith } from './parameters.ts';

const crmNames: Partial<Record<CrmType, string>> = { [CrmType.NXT]: 'RE NXT', [CrmType.SalesForce]: 'Salesforce' };
const accounts = ['Larkmoor development office', 'Larkmoor alumni relations'];

/** Administrators who are on their way to the CRM, by the state that leads them back. */
const visits = new Map<string, { link: CrmLink; client: string }>();
/** What the CRM handed out, each for one use. */
const codes = new Map<string, { link: CrmLink; account: string }>();

export function authorizationUrl(call: Call): string {
  const state = randomUUID();
  visits.set(state, { link: linkOf(call), client: clientOf(call).origin });
  return `${call.origin}/outside/crm/sign-in?state=${state}`;
}

/** Plays the page on which the CRM asks whether the community may use it. */
export function showSignIn({ query: { state = '' } }: Call): Bare {
  const visit = visits.get(state);
  if (!visit) {
    throw new Failure(404, 'Nobody is expected here. Please begin in the settings of the community.');
  }
  const back = (parameters: Record<string, string>): string =>
    escapeHtml(`${visit.client}/admin/crm/v?${new URLSearchParams({ ...parameters, state }).toString()}`);
  const choices = accounts.map((account) => {
    const code = randomUUID();
    codes.set(code, { link: visit.link, account });
    return `<a class="choice" href="${back({ code })}"><b>${escapeHtml(account)}</b></a>`;
  });
  return page(
    `Sign in to ${crmNames[visit.link.crmType]}`,
    `<p class="soft">The local platform plays the CRM. Which account may the community use?</p>${choices.join('')}
     <p><a href="${back({ error: 'access_denied' })}">Back without connecting</a></p>`,
  );
}

export function verifyCallback(call: Call<{ code: string }>): PlatformCrmSettings {
  const link = linkOf(call);
  const given = codes.get(call.body.code);
  if (given?.link !== link) {
    throw new Failure(400, 'The CRM does not know this code. Please connect once more.');
  }
  codes.delete(call.body.code);
  link.settings = {
    ...link.settings,
    connectedTo: given.account,
    ...(link.crmType === CrmType.SalesForce && { url: 'https://larkmoor.crm.example' }),
    status: statusWith(link),
  };
  return link.settings;
}
