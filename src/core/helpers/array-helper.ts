/** What pages do with lists. */
export class ArrayHelper {
  static difference<T>(a: readonly T[], b: readonly T[]): T[] {
    return a.filter((element) => !b.includes(element));
  }

  static symmetricDifference<T>(a: readonly T[], b: readonly T[]): T[] {
    return [...this.difference(a, b), ...this.difference(b, a)];
  }

  /** Sorts by the place of each element's key. What the order does not know comes last. */
  static inOrder<T, K>(list: readonly T[], order: readonly K[], keyOf: (element: T) => K): T[] {
    const placeOf = (element: T) => (order.includes(keyOf(element)) ? order.indexOf(keyOf(element)) : order.length);
    return list.toSorted((a, b) => placeOf(a) - placeOf(b));
  }

  /** Changes the list itself. */
  static replaceElement<T>(list: T[], old: T, replacement: T): T[] {
    const index = list.indexOf(old);
    if (index >= 0) {
      list[index] = replacement;
    }
    return list;
  }

  /** Sorts the list itself. */
  static sortByOrder<T extends { order: number }>(list: T[] | null | undefined): T[] {
    return (list ?? []).sort((a, b) => a.order - b.order);
  }

  /** Sorts the list itself as its language does; a list without the property gives an empty one. */
  static sortByGenericProperty<T extends object>(
    list: T[] | null | undefined,
    property: keyof T,
    locale: string | undefined,
  ): T[] {
    if (!list?.[0] || !Object.hasOwn(list[0], property)) {
      return [];
    }
    const { compare } = new Intl.Collator(locale, { ignorePunctuation: false });
    return list.sort((a, b) => compare(String(a[property] ?? ''), String(b[property] ?? '')));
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

  static hasArrayWithValues<T>(list: readonly T[] | null | undefined): list is readonly T[] {
    return Boolean(list?.length);
  }

  static hasIntersection<T>(a: readonly T[] | null | undefined, b: readonly T[] | null | undefined): boolean {
    return a?.some((element) => b?.includes(element)) ?? false;
  }

  static getNumberArrayTotal(numbers: readonly number[]): number {
    return numbers.reduce((total, number) => total + number, 0);
  }
}
