/** What pages do with lists. */
export class ArrayHelper {
  /** Sorts by the place of each element's key. What the order does not know comes last. */
  static inOrder<T, K>(list: readonly T[], order: readonly K[], keyOf: (element: T) => K): T[] {
    const placeOf = (element: T) => (order.includes(keyOf(element)) ? order.indexOf(keyOf(element)) : order.length);
    return list.toSorted((a, b) => placeOf(a) - placeOf(b));
  }

  /** Sorts the list itself. */
  static sortByOrder<T extends { order: number }>(list: T[] | null | undefined): T[] {
    return (list ?? []).sort((a, b) => a.order - b.order);
  }

  /** Elements whose keys say the same stand together. */
  static groupBy<T>(list: readonly T[], keyOf: (element: T) => unknown): T[][] {
    const groups = new Map<string, T[]>();
    for (const element of list) {
      const key = JSON.stringify(keyOf(element));
      const group = groups.get(key) ?? [];
      group.push(element);
      groups.set(key, group);
    }
    return [...groups.values()];
  }

  static hasIntersection<T>(a: readonly T[] | null | undefined, b: readonly T[] | null | undefined): boolean {
    return a?.some((element) => b?.includes(element)) ?? false;
  }
}
