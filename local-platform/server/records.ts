import { Failure } from './answers.ts';
import type { Routes } from './feature.ts';
import { list as records, whole } from './shape.ts';

export interface Kept {
  id: number;
}

/** Stores records in a list: without an id they are new and get one. */
export function keep<T extends Kept>(list: T[], records: readonly T[]): T[] {
  return records.map((record) => {
    const index = list.findIndex(({ id }) => id === record.id);
    const kept = index < 0 ? { ...record, id: nextId(list) } : { ...list[index]!, ...record };
    list.splice(index < 0 ? list.length : index, 1, kept);
    return kept;
  });
}

export function found<T extends Kept>(list: readonly T[], id: number): T {
  const record = list.find((entry) => entry.id === id);
  if (!record) {
    throw new Failure(404, 'This entry does not exist any more.');
  }
  return record;
}

/** The highest number that a list had when something was taken out of it. */
const lastIds = new WeakMap<readonly Kept[], number>();

export function drop<T extends Kept>(list: T[], id: number): boolean {
  lastIds.set(list, nextId(list) - 1);
  const index = list.findIndex((entry) => entry.id === id);
  list.splice(index, index < 0 ? 0 : 1);
  return index >= 0;
}

/** What is gone leaves its number to nobody: somebody may still hold a link to it. */
export const nextId = (list: readonly Kept[]): number =>
  Math.max(lastIds.get(list) ?? 0, ...list.map(({ id }) => id)) + 1;

/** The seven addresses that the back end has for each kind of plain record. */
export function recordRoutes<T extends Kept>({ get, admin }: Routes, path: string, list: T[]): void {
  get(path, () => list);
  get(`${path}/:id`, ({ id }) => found(list, id()));
  admin.post(path, records(whole<T>()), ({ body }) => keep(list, body));
  admin.put(path, records(whole<T>()), ({ body }) => keep(list, body));
  admin.put(`${path}/:id`, whole<T>(), ({ body, id }) => keep(list, [{ ...body, id: id() }])[0]);
  admin.delete(`${path}/:id`, ({ id }) => drop(list, id()));
}
