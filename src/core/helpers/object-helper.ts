/** What pages do with records. */
export class ObjectHelper {
  /** Names a property so that the compiler checks it. */
  static nameof<T>(name: keyof T & string): string {
    return name;
  }

  /** A copy without the key; nothing is left of a record that held only this key. */
  static removeKey<T extends object>(record: T | null | undefined, key: string): Partial<T> | null {
    if (!record) {
      return null;
    }
    const { [key as keyof T]: value, ...others } = record;
    if (value === undefined || value === null) {
      return { ...record };
    }
    return Object.keys(others).length ? (others as Partial<T>) : null;
  }

  /** Compares the JSON texts, so the order of the keys counts. */
  static isDeepEqual(a: unknown, b: unknown): boolean {
    return JSON.stringify(a) === JSON.stringify(b);
  }

  static generateUniqueId(): string {
    return `${Math.random().toString(36).slice(2, 11)}-${Date.now()}`;
  }

  static hasAllKeys(record: object, keys: readonly string[]): boolean {
    return keys.every((key) => Object.hasOwn(record, key));
  }
}
