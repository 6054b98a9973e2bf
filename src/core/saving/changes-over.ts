import { ObjectHelper } from '../helpers/object-helper';

type KeyOf = (entry: never) => unknown;

/** New entries have no id yet. */
const idOrText = (entry: { id?: unknown }): unknown => entry.id || JSON.stringify(entry);

/**
 * For a record that the back end takes only as a whole, and that others change too: as it is `stored` by now, with what
 * was changed here, which is how `written` differs from what was known `before`. Of a list that is what was added,
 * edited and taken out; `keyOf` tells which entries are the same.
 */
export function changesOver<T extends object>(
  stored: NoInfer<T>,
  before: NoInfer<T>,
  written: T,
  keyOf: KeyOf = idOrText,
): T {
  const values = Object.entries(written).map(([name, value]: [string, unknown]) => {
    const [now, former] = [stored, before].map((record) => record[name as keyof T] as unknown);
    return [
      name,
      Array.isArray(value)
        ? listOver((now ?? []) as unknown[], (former ?? []) as unknown[], value, keyOf as (entry: unknown) => unknown)
        : ObjectHelper.isDeepEqual(value, former)
          ? now
          : value,
    ];
  });
  return Object.fromEntries(values) as T;
}

/** The same for a list alone. */
export function listOver<E>(
  stored: readonly E[],
  before: readonly E[],
  written: readonly E[],
  keyOf: (entry: E) => unknown,
): E[] {
  const find = (list: readonly E[], entry: E) => list.find((other) => keyOf(other) === keyOf(entry));
  const kept = stored.flatMap((entry) => {
    const [former, own] = [before, written].map((list) => find(list, entry));
    if (own === undefined) {
      return former === undefined ? [entry] : [];
    }
    return [former === undefined || ObjectHelper.isDeepEqual(own, former) ? entry : own];
  });
  return [...kept, ...written.filter((entry) => find([...before, ...stored], entry) === undefined)];
}
