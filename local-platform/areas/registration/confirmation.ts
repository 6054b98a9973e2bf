/*
 * Hands out codes by mail and remembers in memory which person each one belongs to, so that a
 * later request can prove it holds a mail sent to that person.
 */
import type { Person } from '../../community/person.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';

/** Codes of the mails that were sent, with the person each was sent to. */
const codes = new Map<string, number>();
let count = 0;

export function newCode(person: Person): string {
  // The running count keeps codes apart: person 7 with a 20-character address gets "7/63z+20" as
  // the very first.
  const code = `${person.id}/${(++count * 7919).toString(36)}+${person.email.length}`;
  codes.set(code, person.id);
  return code;
}

export const isCodeOf = (code: string, personId: number): boolean => codes.get(code) === personId;

export function sendConfirmation(person: Person): void {
  const code = encodeURIComponent(newCode(person));
  const link = clientLink(`/account/registration;afterEmailConfirm=1;userId=${person.id}?code=${code}`);
  sendMail(
    person,
    'Confirm your e-mail address',
    `<p>Hello ${person.firstName},</p><p>please <a href="${link}">confirm your address</a> to go on with your registration.</p>`,
  );
}
