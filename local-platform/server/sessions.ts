import { findPerson } from '../community/people.ts';
import type { Person } from '../community/person.ts';
import { settings } from './settings.ts';

const closed = new Set<string>();
let count = 0;

/** A token says whose it is and until when, so that members stay signed in when this server starts again. */
export function openSession(person: Person): { token: string; expires: string } {
  const expires = Date.now() + settings.tokenLifetime;
  return { token: `local-${person.id}-${expires}-${++count}`, expires: new Date(expires).toISOString() };
}

export function closeSession(authorization: string | undefined): void {
  closed.add(tokenOf(authorization));
}

export function personOf(authorization: string | undefined): Person | undefined {
  const token = tokenOf(authorization);
  const [, id, expires] = /^local-(\d+)-(\d+)-\d+$/.exec(token) ?? [];
  return id && Number(expires) > Date.now() && !closed.has(token) ? findPerson(Number(id)) : undefined;
}

function tokenOf(authorization = ''): string {
  return authorization.replace(/^bearer /i, '');
}
