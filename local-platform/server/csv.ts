import { Bare } from './answers.ts';

/** A table for spreadsheets; the mark at its start tells them that it is UTF-8. */
export function csv(fileName: string, rows: readonly (readonly (string | number | null)[])[]): Bare {
  const cell = (value: string | number | null): string => {
    const text = String(value ?? '');
    return /[",\n]/.test(text) ? `"${text.replace(/"/g, '""')}"` : text;
  };
  return new Bare(`\uFEFF${rows.map((row) => row.map(cell).join()).join('\r\n')}`, 'text/csv', fileName);
}

/** Rows of an uploaded table, without its heading. */
export function readCsv(bytes: Buffer): string[][] {
  const rows: string[][] = [[]];
  for (const [, quoted, bare, end] of bytes
    .toString()
    .replace(/^\uFEFF/, '')
    .matchAll(/(?:"((?:[^"]|"")*)"|([^",\r\n]*))(,|\r?\n|$)/g)) {
    rows.at(-1)!.push(quoted?.replace(/""/g, '"') ?? bare ?? '');
    if (end !== ',') {
      rows.push([]);
    }
  }
  return rows.slice(1).filter((row) => row.some((value) => value.trim()));
}
