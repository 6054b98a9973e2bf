import { computed, linkedSignal, type ResourceRef, signal, type WritableSignal } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { Selection } from './selection';

const PER_PAGE = 20;

export interface SearchedListOptions<T> {
  /** All rows, which the back end gives at once. */
  source: ResourceRef<T[] | undefined>;
  /** What the search looks at. */
  nameOf: (row: T) => string;
  /** Holds the searched text where that has to outlive the page. */
  text?: WritableSignal<string>;
}

/** A list that came as a whole: searched by name, leafed through, and ticked for what can be done with many rows. */
export class SearchedList<T extends { id: number }> {
  readonly perPage = PER_PAGE;
  readonly source: ResourceRef<T[] | undefined>;
  readonly text: WritableSignal<string>;
  private readonly nameOf: (row: T) => string;

  /** Rows that an action takes away, until the back end has answered. */
  private readonly leaving = signal<readonly number[]>([]);
  private readonly rows = computed(() =>
    (this.source.hasValue() ? this.source.value() : []).filter(({ id }) => !this.leaving().includes(id)),
  );

  /** On all pages. */
  readonly found = computed(() => {
    const part = this.text().toLocaleLowerCase();
    return this.rows().filter((row) => this.nameOf(row).toLocaleLowerCase().includes(part));
  });
  /** A new search begins with its first page, and a page that has lost its rows gives way to the one before. */
  readonly pageIndex = linkedSignal<{ text: string; lastPage: number }, number>({
    source: () => ({ text: this.text(), lastPage: Math.max(0, Math.ceil(this.found().length / PER_PAGE) - 1) }),
    computation: ({ text, lastPage }, previous) =>
      previous?.source.text === text ? Math.min(previous.value, lastPage) : 0,
  });
  readonly page = computed(() => this.found().slice(PER_PAGE * this.pageIndex(), PER_PAGE * (this.pageIndex() + 1)));
  readonly selection = new Selection({ rows: this.page, found: this.found, idOf: ({ id }: T) => id });

  constructor({ source, nameOf, text = signal('') }: SearchedListOptions<T>) {
    this.source = source;
    this.nameOf = nameOf;
    this.text = text;
  }

  /** Rows leave the list at once. Those of a request that fails, or ends without an answer, come back as they were. */
  takeAway(ids: readonly number[], request$: Observable<unknown>): void {
    this.leaving.update((leaving) => [...leaving, ...ids]);
    request$
      .pipe(finalize(() => this.leaving.update((leaving) => leaving.filter((id) => !ids.includes(id)))))
      .subscribe({
        next: () => {
          this.source.update((rows) => rows?.filter(({ id }) => !ids.includes(id)));
          this.selection.forget(ids);
        },
        error: failureIsTold,
      });
  }
}
