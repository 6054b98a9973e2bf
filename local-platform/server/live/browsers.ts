import type { Response } from 'express';

interface Listener {
  personId: number;
  response: Response;
}

/** So long another tab, or the next page, may take to connect anew. */
const ABSENCE = 40_000;

const listeners = new Set<Listener>();
const farewells: ((personId: number) => void)[] = [];
const absences = new Map<number, NodeJS.Timeout>();

export function addListener(personId: number, response: Response): void {
  const listener = { personId, response };
  listeners.add(listener);
  clearTimeout(absences.get(personId));
  response.on('close', () => {
    listeners.delete(listener);
    if (!isOnline(personId)) {
      absences.set(personId, setTimeout(() => farewells.forEach((say) => say(personId)), ABSENCE).unref());
    }
  });
}

/** Hears of everybody whose last browser has gone, also without a word. */
export function whenGone(say: (personId: number) => void): void {
  farewells.push(say);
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
