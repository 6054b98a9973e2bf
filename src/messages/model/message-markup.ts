/** Words between asterisks become bold. Those of a list or a sum stay, and so does the markup around. */
export const boldText = (markup: string): string =>
  markup.replace(/(?<![^\s>(])\*(?=\S)([^*<]*[^\s*<])\*(?![\p{L}\d])/gu, '<b>$1</b>');
