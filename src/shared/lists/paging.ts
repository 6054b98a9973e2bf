/** What the end of a list has to know of it. */
export interface PagesState {
  readonly isLoading: boolean;
  /** The last page did not come; it is asked for again. */
  readonly hasFailed: boolean;
  readonly hasEnded: boolean;
}

/** A list that comes page by page, as far as it has been read. */
export interface Pages<T> extends PagesState {
  readonly items: readonly T[];
  /** Of the whole list, where the back end tells it. */
  readonly totalCount: number | null;
  /** So many records of the back end's list have been read without a gap. */
  readonly readCount: number;
  /** Records left the list while a page was on its way, which may have been cut before or after. */
  readonly hasMoved: boolean;
  /** The last page brought nothing new. */
  readonly hasRepeated: boolean;
}

/** A page as a back end answers it. */
export type PageAnswer<T> = readonly T[] | { readonly items: readonly T[]; readonly totalCount?: number | null };

/**
 * The rules of lists that come page by page, each from one state to the next: for a reducer of the store, and for
 * `PagedList`. Pages are cut anew for each request, so a record that comes or goes moves all that follow.
 */
export class Paging<T> {
  readonly start: Pages<T> = {
    items: [],
    totalCount: null,
    readCount: 0,
    isLoading: false,
    hasFailed: false,
    hasEnded: false,
    hasMoved: false,
    hasRepeated: false,
  };

  constructor(
    private readonly perPage: number,
    private readonly idOf: (item: T) => unknown,
  ) {}

  /** The number of the page to ask for, from 1. */
  nextPage({ readCount }: Pages<T>): number {
    return Math.floor(readCount / this.perPage) + 1;
  }

  ask(pages: Pages<T>): Pages<T> {
    return { ...pages, isLoading: true, hasFailed: false, hasMoved: false };
  }

  fail(pages: Pages<T>): Pages<T> {
    return { ...pages, isLoading: false, hasFailed: true };
  }

  receive(pages: Pages<T>, answer: PageAnswer<T>): Pages<T> {
    if (pages.hasMoved) {
      return { ...pages, isLoading: false, hasMoved: false };
    }
    const { items, totalCount = null } = 'items' in answer ? answer : { items: answer };
    const known = new Set(pages.items.map(this.idOf));
    const newItems = items.filter((item) => !known.has(this.idOf(item)));
    const readCount = this.nextPage(pages) * this.perPage;
    const hasRepeated = newItems.length === 0;
    return {
      items: hasRepeated ? pages.items : [...pages.items, ...newItems],
      totalCount,
      readCount,
      isLoading: false,
      hasFailed: false,
      // Pages may be short, where the back end leaves out what the member must not see. A back end that answers
      // the same page for ever has no more either.
      hasEnded:
        items.length === 0 || (totalCount !== null && readCount >= totalCount) || (hasRepeated && pages.hasRepeated),
      hasMoved: false,
      hasRepeated,
    };
  }

  /** Puts a new record where the member will see it. */
  add(pages: Pages<T>, item: T, place: 'first' | 'last' = 'first'): Pages<T> {
    const items = place === 'first' ? [item, ...pages.items] : [...pages.items, item];
    return { ...pages, items, totalCount: change(pages.totalCount, 1) };
  }

  replace(pages: Pages<T>, item: T): Pages<T> {
    const id = this.idOf(item);
    return { ...pages, items: pages.items.map((other) => (this.idOf(other) === id ? item : other)) };
  }

  /** Takes out a record that the back end has deleted. */
  remove(pages: Pages<T>, id: unknown): Pages<T> {
    const items = pages.items.filter((item) => this.idOf(item) !== id);
    return items.length === pages.items.length
      ? pages
      : this.expectMissed({ ...pages, items, totalCount: change(pages.totalCount, -1) });
  }

  /** A record left its place in what has been read, as a pinned post does: the next one moved up into that part. */
  expectMissed(pages: Pages<T>): Pages<T> {
    return { ...pages, readCount: Math.max(0, pages.readCount - 1), hasMoved: pages.isLoading };
  }
}

const change = (count: number | null, by: number): number | null => (count === null ? null : count + by);
