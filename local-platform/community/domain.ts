const letters: Record<string, string> = { ø: 'o', æ: 'ae', ß: 'ss', đ: 'd', ł: 'l', ı: 'i', '&': 'and' };

/** A name as it stands in a web or mail address. */
export function domainOf(name: string): string {
  return name
    .toLowerCase()
    .replace(/[øæßđłı&]/g, (letter) => letters[letter]!)
    .normalize('NFD')
    .replace(/[^a-z0-9]+/g, '');
}
