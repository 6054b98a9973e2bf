import type { Call } from './feature.ts';

/** The address at which the client meets a platform that leaves out every field that is null or an empty list. */
export const leanHost = 'lean.localhost';

/** The client asks by its address who the platform is, and names in every request what it was told. */
export function isLean({ headers, query }: Pick<Call, 'headers' | 'query'>): boolean {
  return [headers['horizontalname'], query['url'], query['hostUrl']].some((name) => name?.startsWith(leanHost));
}

/** For `JSON.stringify`. Entries of a list stay, whatever they are: they are known by their place. */
export function leaveOutEmpty(this: unknown, key: string, value: unknown): unknown {
  const isEmpty = value === null || (Array.isArray(value) && value.length === 0);
  return isEmpty && key !== '' && !Array.isArray(this) ? undefined : value;
}
