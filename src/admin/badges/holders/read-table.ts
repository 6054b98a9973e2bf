/** The rows of a table in CSV form, its heading first. Empty ones are left out. */
export function readTable(file: string): string[][] {
  const text = file.replace(/^\uFEFF/, '');
  // Where numbers have a comma of their own, semicolons stand between the values.
  const between = /^(?:"(?:[^"]|"")*"|[^",;\r\n]*);/.test(text) ? ';' : ',';
  const cell = new RegExp(`(?:"((?:[^"]|"")*)"|([^"${between}\\r\\n]*))(${between}|\\r?\\n|$)`, 'g');
  const rows: string[][] = [[]];
  for (const [, quoted, bare, end] of text.matchAll(cell)) {
    rows.at(-1)!.push(quoted?.replaceAll('""', '"') ?? bare ?? '');
    if (end !== between) {
      rows.push([]);
    }
  }
  return rows.filter((row) => row.some((value) => value.trim()));
}
