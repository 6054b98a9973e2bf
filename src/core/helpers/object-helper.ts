/** What pages do with records. */
export class ObjectHelper {
  /** Compares the JSON texts, so the order of the keys counts. */
  static isDeepEqual(a: unknown, b: unknown): boolean {
    return JSON.stringify(a) === JSON.stringify(b);
  }

  static generateUniqueId(): string {
    return `${Math.random().toString(36).slice(2, 11)}-${Date.now()}`;
  }
}
