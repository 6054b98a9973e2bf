type Query = Record<string, string | undefined>;

export interface Page<T> {
  data: T[];
  totalCount: number;
}

/** The part of a list that `pageNumber` (from 1) and `perPage` ask for. */
export function sliceOf<T>(list: readonly T[], { pageNumber, perPage }: Query, usualSize = 20): T[] {
  const size = Number(perPage) || usualSize;
  const start = (Math.max(Number(pageNumber) || 1, 1) - 1) * size;
  return list.slice(start, start + size);
}

/** The same as a page object with the length of the whole list. */
export function pageOf<T>(list: readonly T[], query: Query, usualSize?: number): Page<T> {
  return { data: sliceOf(list, query, usualSize), totalCount: list.length };
}
