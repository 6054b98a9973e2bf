/** The text in a record's field that a page named. */
export function fieldText(record: object, field: string | null | undefined): string {
  const value: unknown = field ? (record as Record<string, unknown>)[field] : null;
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}
