const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Whether the text has what was typed, whatever its accents, or has words that begin so: "lind ines" finds "Inès Lindgren". */
export function hasWords(text: string, typed: string): boolean {
  const known = plain(text);
  const wanted = plain(typed).trim();
  return known.includes(wanted) || wanted.split(/\s+/).every((word) => ` ${known}`.includes(` ${word}`));
}
