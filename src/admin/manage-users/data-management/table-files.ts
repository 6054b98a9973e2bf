/** Tables as text. Where a spreadsheet program is installed, browsers take them for its files. */
export const csvFiles: ReadonlySet<string> = new Set(['.csv', 'text/csv', 'application/vnd.ms-excel']);

export const tableFiles: ReadonlySet<string> = new Set([
  ...csvFiles,
  '.xls',
  '.xlsx',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
]);
