import { Bare, Failure } from './answers.ts';
import type { UploadedFile } from './uploads.ts';

/** A table for spreadsheets; the mark at its start tells them that it is UTF-8. */
export function csv(fileName: string, rows: readonly (readonly (string | number | null)[])[]): Bare {
  const cell = (value: string | number | null): string => {
    const text = String(value ?? '');
    return /[",\n]/.test(text) ? `"${text.replace(/"/g, '""')}"` : text;
  };
  return new Bare(`\uFEFF${rows.map((row) => row.map(cell).join()).join('\r\n')}`, 'text/csv', fileName);
}

/** Rows of an uploaded table, without its heading, which has to begin with `columns`. */
export function readCsv(file: UploadedFile | undefined, columns: readonly string[] = []): string[][] {
  if (!file || !/\.csv$/i.test(file.name)) {
    throw new Failure(400, 'Choose a table in CSV form, such as the template.');
  }
  const rows: string[][] = [[]];
  for (const [, quoted, bare, end] of file.bytes
    .toString()
    .replace(/^\uFEFF/, '')
    .matchAll(/(?:"((?:[^"]|"")*)"|([^",\r\n]*))(,|\r?\n|$)/g)) {
    rows.at(-1)!.push(quoted?.replace(/""/g, '"') ?? bare ?? '');
    if (end !== ',') {
      rows.push([]);
    }
  }
  const [heading = []] = rows;
  if (columns.some((column, index) => heading[index]?.trim().toLowerCase() !== column.toLowerCase())) {
    const names = columns.map((column) => `“${column}”`).join(', ');
    throw new Failure(400, `This is another kind of table. The first line of the file has to begin with ${names}.`);
  }
  return rows.slice(1).filter((row) => row.some((value) => value.trim()));
}
