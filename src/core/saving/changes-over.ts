type Entry = Record<string, unknown>;
type KeyOf<E = never> = (entry: E) => unknown;

/**
 * A three-way merge, for a record that the back end takes only as a whole, and that others change too: as it is `stored`
 * by now, with what was changed here, which is how `written` differs from what was known `before`. Each property counts by
 * itself, so what only makes sense together belongs into one. Of a list that is what was added, edited and taken out;
 * `keyOf` tells which entries are the same where neither their numbers nor their words do.
 */
export function changesOver<T extends object>(stored: NoInfer<T>, before: NoInfer<T>, written: T, keyOf?: KeyOf): T {
  const values = Object.entries(written).map(([name, value]: [string, unknown]) => [
    name,
    changeOver(stored[name as keyof T], before[name as keyof T], value, keyOf),
  ]);
  return Object.fromEntries(values) as T;
}

/** The same for a single value. */
export function changeOver(stored: unknown, before: unknown, written: unknown, keyOf?: KeyOf): unknown {
  if (saysTheSame(written, before)) {
    return stored;
  }
  return Array.isArray(written)
    ? listOver((stored ?? []) as unknown[], (before ?? []) as unknown[], written, keyOf as KeyOf<unknown>)
    : written;
}

/** The same for a list alone. */
export function listOver<E>(stored: readonly E[], before: readonly E[], written: readonly E[], keyOf?: KeyOf<E>): E[] {
  if (saysTheSame(stored, before)) {
    return [...written];
  }
  const isOne = keyOf ? (a: E, b: E) => keyOf(a) === keyOf(b) : isSameEntry;
  const find = (list: readonly E[], entry: E) => list.find((other) => isOne(other, entry));
  const kept = stored.flatMap((entry) => {
    const [former, own] = [before, written].map((list) => find(list, entry));
    if (own === undefined) {
      return former === undefined ? [entry] : [];
    }
    return [former === undefined || saysTheSame(own, former) ? entry : own];
  });
  return [...kept, ...written.filter((entry) => find([...before, ...stored], entry) === undefined)];
}

/** Null, an empty text and a record without a word all say nothing. Files are the same only if they are one. */
export function saysTheSame(a: unknown, b: unknown): boolean {
  const [one, other] = [a, b].map((value) =>
    value instanceof Date ? value.getTime() : (value ?? '') === '' ? {} : value,
  );
  return isRecord(one) && isRecord(other)
    ? Array.isArray(one) === Array.isArray(other) &&
        Object.keys({ ...one, ...other }).every((name) => saysTheSame(one[name], other[name]))
    : Object.is(one, other);
}

const isRecord = (value: unknown): value is Entry =>
  typeof value === 'object' && value !== null && !(value instanceof Blob);

/**
 * What is new has no number yet: its words tell, whatever the back end has added to them when it was stored. One without
 * a word, as a row that is still to be filled in, is like no other.
 */
function isSameEntry(a: unknown, b: unknown): boolean {
  if (!isRecord(a) || !isRecord(b)) {
    return saysTheSame(a, b);
  }
  if (a['id'] && b['id']) {
    return a['id'] === b['id'];
  }
  const words = Object.keys(a).filter((name) => name !== 'id' && name in b);
  return words.length > 0 && words.every((name) => saysTheSame(a[name], b[name]));
}
