/**
 * The people on offer and those who have come since, for somebody whose arrow keys have reached one of them. A longer list
 * lights its first, so it begins there; the keys lead on to the same neighbours, with the newcomers after the last.
 */
export function goOnFrom<T extends { id: unknown }>(
  place: number,
  offered: readonly T[],
  found: readonly T[],
): readonly T[] {
  const others = found.filter(({ id }) => !offered.some((person) => person.id === id));
  return others.length ? beginAt(place, [...offered, ...others]) : offered;
}

export const beginAt = <T>(place: number, list: readonly T[]): T[] => [...list.slice(place), ...list.slice(0, place)];
