import { createHash } from 'node:crypto';
import { ZnUserNotificationSettingType as Kind } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { findPerson } from '../../community/people.ts';
import type { NotificationChannels, Person } from '../../community/person.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import { settings } from '../../server/settings.ts';

const kinds = Object.values(Kind).filter((kind) => typeof kind === 'number');

/** The section of a kind is its first digit; the one for administrators is theirs alone. */
const ADMIN_SECTION = 4;

const channelsOf = (person: Person, kind: Kind): NotificationChannels =>
  person.notifications[kind] ?? { isEmail: true, isPush: true, isPlatform: true };

/** By section, then by kind. */
export function notificationsFor(person: Person): Record<string, Record<string, NotificationChannels>> {
  const sections: Record<string, Record<string, NotificationChannels>> = {};
  for (const kind of kinds) {
    const section = Math.floor(kind / 100);
    if (section !== ADMIN_SECTION || person.isSchoolAdmin) {
      (sections[section] ??= {})[kind] = channelsOf(person, kind);
    }
  }
  return sections;
}

export function setChannel(person: Person, kind: Kind, channel: keyof NotificationChannels, value: boolean): true {
  person.notifications[kind] = { ...channelsOf(person, kind), [channel]: value };
  return true;
}

export const wantsMail = (person: Person, kind: Kind): boolean => channelsOf(person, kind).isEmail;

/** Tells a member something by e-mail, unless the member wants no mails of this kind. Its last link needs no login. */
export function notifyByMail(person: Person, kind: Kind, subject: string, body: string): void {
  if (wantsMail(person, kind)) {
    const link = clientLink(`/manage-notifications-settings?jwt=${tokenOf(person.id)}`);
    sendMail(person, subject, `${body}<hr><p><a href="${link}">Choose what we write to you about</a></p>`);
  }
}

/** Good for as long as this server runs. */
const tokenOf = (id: number): string =>
  `${id}.${createHash('sha256').update(`${id} ${settings.start}`).digest('hex').slice(0, 24)}`;

/** Whom the token of a mail names. */
export function ownerOf(token = ''): Person {
  const id = Number.parseInt(token, 10);
  const person = findPerson(id);
  if (!person || token !== tokenOf(id)) {
    throw new Failure(401, 'This link no longer works.');
  }
  return person;
}
