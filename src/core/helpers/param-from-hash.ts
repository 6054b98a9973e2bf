/** A parameter of an address's fragment, as it stands there. */
export function paramFromHash(hash: string, name: string): string {
  return hash.split(`${name}=`)[1]?.split('&')[0] ?? '';
}
