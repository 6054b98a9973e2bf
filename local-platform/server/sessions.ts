import { people, type Person } from '../community/person.ts';
import { settings } from './settings.ts';

interface Session {
  personId: number;
  expires: number;
}

const sessions = new Map<string, Session>();
let count = 0;

/** Tokens are predictable on purpose: two starts behave alike. */
export function openSession(person: Person): { token: string; expires: string } {
  const token = `local-${person.id}-${++count}-${settings.start.toString(36)}`;
  const expires = Date.now() + settings.tokenLifetime;
  sessions.set(token, { personId: person.id, expires });
  return { token, expires: new Date(expires).toUTCString() };
}

export function closeSession(authorization: string | undefined): void {
  sessions.delete(tokenOf(authorization));
}

export function personOf(authorization: string | undefined): Person | undefined {
  const session = sessions.get(tokenOf(authorization));
  return session && session.expires > Date.now() ? people.find(({ id }) => id === session.personId) : undefined;
}

function tokenOf(authorization = ''): string {
  return authorization.replace(/^bearer /i, '');
}
