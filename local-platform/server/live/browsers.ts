import type { Response } from 'express';

interface Listener {
  personId: number;
  response: Response;
}

const listeners = new Set<Listener>();

export function addListener(personId: number, response: Response): void {
  const listener = { personId, response };
  listeners.add(listener);
  response.on('close', () => listeners.delete(listener));
}

/** Sends an event to every browser of the given people, or of everybody who is signed in. */
export function push(name: string, data: unknown, to?: readonly number[]): void {
  const message = JSON.stringify({ M: [{ A: [{ name, data }] }] });
  for (const { personId, response } of listeners) {
    if (!to || to.includes(personId)) {
      response.write(`data: ${message}\n\n`);
    }
  }
}

export function isOnline(personId: number): boolean {
  return [...listeners].some((listener) => listener.personId === personId);
}
