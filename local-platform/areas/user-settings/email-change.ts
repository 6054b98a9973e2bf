/*
 * Holds a new e-mail address back until somebody opens the link sent to it. changeEmail notes the
 * address with a fresh code and sends the link, and confirmEmail checks the code and writes the
 * address to the person. Until then the old address stays in force.
 */
import { randomUUID } from 'node:crypto';
import { personByEmail, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';

/** Addresses whose owners have not opened the link yet, by the member's id. */
const changes = new Map<number, { email: string; code: string }>();

export const newEmailOf = (person: Person): string | null => changes.get(person.id)?.email ?? null;

export function changeEmail(person: Person, email: string, returnUrl: string): true {
  if (personByEmail(email)) {
    throw new Failure(409, 'This address already belongs to an account.');
  }
  // Replaces an earlier request of the same member, whose link stops working.
  changes.set(person.id, { email, code: randomUUID() });
  return sendLink(person, returnUrl);
}

export function sendLink(person: Person, returnUrl: string): true {
  const change = changes.get(person.id);
  if (!change) {
    throw new Failure(400, 'There is no new address to confirm.');
  }
  // Sending again reuses the code, so earlier links for the same request stay valid.
  const link = clientLink(`${returnUrl};userId=${person.id}?code=${change.code}`);
  sendMail(
    change.email,
    'Confirm your new e-mail address',
    `<p>Hello ${person.firstName},</p><p>please <a href="${link}">confirm that this is your new address</a>.</p>`,
  );
  return true;
}

export function keepEmail(person: Person): true {
  changes.delete(person.id);
  return true;
}

/** A code is good for one address, once. */
export function confirmEmail(personId: number, code: string): boolean {
  const change = changes.get(personId);
  // With no pending change the code compares as undefined and fails. The address is looked up
  // again because another account may have taken it since the request.
  if (change?.code !== code || personByEmail(change.email)) {
    return false;
  }
  personById(personId).email = change.email;
  return changes.delete(personId);
}
