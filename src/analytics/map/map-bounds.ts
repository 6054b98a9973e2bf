import type { CountryUserCount } from '../model/figures';

/** So many shades the map has. */
const SHADES = 3;

/**
 * Splits the numbers of a map into classes with round limits, the lower one of the first class at the start:
 * up to 1,234 members give 0, 500, 1,000 and 1,500.
 */
export function getMapColorCheckPoints(items: readonly CountryUserCount[], shades = SHADES): number[] {
  const share = Math.ceil(Math.max(0, ...items.map(({ numberOfUsers }) => numberOfUsers)) / shades);
  const digit = 10 ** (String(share).length - 1);
  const step = Math.ceil(share / digit) * digit;
  return Array.from({ length: shades + 1 }, (_, index) => index * step);
}
