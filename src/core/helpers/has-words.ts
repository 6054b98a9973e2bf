/** Letters that Unicode does not take apart into one without its accent, and the accent. */
const SIMPLER: Record<string, string> = { ß: 'ss', æ: 'ae', ð: 'd', ø: 'o', þ: 'th', đ: 'd', ı: 'i', ł: 'l', œ: 'oe' };

/** In small letters and without accents, as people type it who search: "sorensen" for "Sørensen". */
export function plain(text: string): string {
  // Phones write another apostrophe than keyboards.
  const letters = text.toLowerCase().replaceAll('’', "'").normalize('NFD').replace(/\p{M}/gu, '');
  return letters.replace(/\P{ASCII}/gu, (letter) => SIMPLER[letter] ?? letter);
}

/** Whether the text has what was typed, or words that begin like those typed: "lind ines" finds "Inès Lindgren". */
export function hasWords(text: string, typed: string): boolean {
  const known = plain(text);
  const wanted = plain(typed).trim();
  // A word begins where no letter or digit stands before it.
  const isStart = (start: string) =>
    known
      .split(start)
      .slice(0, -1)
      .some((before) => !/[\p{L}\p{N}]$/u.test(before));
  return known.includes(wanted) || wanted.split(/\s+/).every(isStart);
}
