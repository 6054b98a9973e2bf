const GUID = /^[0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i;
const EMPTY_GUID = '00000000-0000-0000-0000-000000000000';

/** Identifiers of mentoring programs, badges and surveys. */
export class Guid {
  static emptyGuid(): string {
    return EMPTY_GUID;
  }

  static newGuid(): string {
    // Not randomUUID, which exists on secure pages only.
    const digits = Array.from(crypto.getRandomValues(new Uint8Array(32)), (byte) => byte & 15);
    return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
      const digit = digits.pop()!;
      return (place === 'x' ? digit : (digit & 3) | 8).toString(16);
    });
  }

  static validate(value: unknown): value is string {
    return typeof value === 'string' && (value === EMPTY_GUID || GUID.test(value));
  }
}
