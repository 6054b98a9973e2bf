import {
  computed,
  DestroyRef,
  effect,
  inject,
  linkedSignal,
  type Signal,
  untracked,
  type WritableSignal,
} from '@angular/core';
import { first, type Observable, type Subscription } from 'rxjs';
import { Paging, type PageAnswer, type Pages } from './paging';

export interface PagedListOptions<T, Query> {
  /** What the list is asked for. A new value starts it anew; while there is none, nothing is asked for. */
  query: () => Query | undefined;
  getPage: (page: number, query: Query) => Observable<PageAnswer<T>>;
  perPage: number;
  idOf: (item: T) => unknown;
}

/**
 * The records of a list that grows as the member reads on. `zn-scroll-trigger` shows how it stands and asks for more:
 * `<zn-scroll-trigger [pages]="users.pages()" (scrolled)="users.getMore()">`. Made where `inject` works.
 */
export class PagedList<T, Query = unknown> {
  private readonly paging: Paging<T>;
  private readonly state: WritableSignal<Pages<T>>;
  private readonly query: Signal<Query | undefined>;
  private request?: Subscription;

  readonly pages: Signal<Pages<T>>;
  readonly items = computed(() => this.pages().items);
  /** Of the whole list, where the back end tells it. */
  readonly totalCount = computed(() => this.pages().totalCount);
  /** There is nothing, and nothing is on its way. */
  readonly isEmpty = computed(() => this.pages().hasEnded && this.items().length === 0);

  constructor(private readonly options: PagedListOptions<T, Query>) {
    this.paging = new Paging(options.perPage, options.idOf);
    this.query = computed(options.query);
    // What belongs to one query is gone before anybody reads it for the next one.
    this.state = linkedSignal({ source: this.query, computation: () => this.paging.start });
    this.pages = this.state.asReadonly();
    effect(() => {
      this.query();
      untracked(() => this.reload());
    });
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  /** Starts anew. What an older request answers comes to nothing. */
  reload(): void {
    this.request?.unsubscribe();
    this.state.set(this.paging.start);
    this.getMore();
  }

  /** Asks for the next page, or again for one that did not come. */
  getMore(): void {
    const query = this.query();
    const { isLoading, hasEnded } = this.state();
    if (query === undefined || isLoading || hasEnded) {
      return;
    }
    this.state.update((pages) => this.paging.ask(pages));
    this.request = this.options
      .getPage(this.paging.nextPage(this.state()), query)
      .pipe(first())
      .subscribe({
        next: (answer) => this.receive(answer),
        error: () => this.state.update((pages) => this.paging.fail(pages)),
      });
  }

  add(item: T, place?: 'first' | 'last'): void {
    this.state.update((pages) => this.paging.add(pages, item, place));
  }

  replace(item: T): void {
    this.state.update((pages) => this.paging.replace(pages, item));
  }

  /** A record that stays here has left the list of the back end. */
  expectMissed(): void {
    this.state.update((pages) => this.paging.expectMissed(pages));
  }

  /** Takes out a record that the back end has deleted. */
  remove(id: unknown): void {
    this.state.update((pages) => this.paging.remove(pages, id));
  }

  /** A page that brought nothing to read is no answer to whoever asked for more. */
  private receive(answer: PageAnswer<T>): void {
    const before = this.items();
    this.state.update((pages) => this.paging.receive(pages, answer));
    if (this.items() === before) {
      this.getMore();
    }
  }
}
