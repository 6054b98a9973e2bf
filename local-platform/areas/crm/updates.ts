import type { PlatformCrmFieldSetting } from '../../../src/admin/crm/model/crm-fields.ts';
import type { CrmLink } from './link.ts';

/** Sends what waits, of everybody or of some people only. */
export function sendUpdates(link: CrmLink, peopleIds?: readonly number[]): void {
  link.lastSync = new Date();
  void peopleIds;
}

/** Sends the failed changes once more, or to the batch board; of all fields or of some. False when nothing could be sent. */
export function sendAgain(link: CrmLink, toBatch: boolean, fields?: readonly PlatformCrmFieldSetting[]): boolean {
  void [toBatch, fields];
  return link.settings.status === 'Connected';
}

/** Puts on the list what members have changed since a day. False without a connection. */
export function collectUpdates(link: CrmLink, since: Date): boolean {
  void since;
  return link.settings.status === 'Connected';
}
