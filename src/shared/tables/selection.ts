import { computed, linkedSignal } from '@angular/core';

export interface SelectionOptions<T, Id> {
  /** The rows on show: a page of a table, or as much of an endless list as has been read. */
  rows: () => readonly T[];
  idOf: (row: T) => Id;
  /** How many rows the whole list has. Without it only rows on show can be chosen. */
  totalCount?: () => number | null;
  /** What the list is searched and filtered by. A new value clears the choice; pages and sorting do not belong here. */
  query?: () => unknown;
  /**
   * For a list that is held as a whole: what its search finds, on all pages. Ticked rows that the search hides do not
   * count until they are found again.
   */
  found?: () => readonly T[];
  /** To tick all of what a search finds unticks what it hides. */
  unticksHidden?: boolean;
  /** The rows on show grow: once all are ticked, those that come later are, too. */
  isEndless?: () => boolean;
}

/** The rows that a member has ticked for the actions above a list, whatever page they are on. */
export class Selection<T, Id = unknown> {
  private readonly choice = linkedSignal<unknown, { ids: readonly Id[]; isWholeList: boolean; takesMore?: boolean }>({
    source: () => this.options.query?.(),
    computation: () => ({ ids: [], isWholeList: false }),
  });
  private readonly chosenIds = computed(() => {
    const { ids, takesMore } = this.choice();
    return takesMore && this.options.isEndless?.() ? [...new Set([...ids, ...this.idsOnShow()])] : ids;
  });
  /** Also what a search hides. */
  readonly ticked = computed(() => new Set(this.chosenIds()));
  private readonly foundIds = computed(() => this.options.found?.().map(this.options.idOf));

  /** In the order of ticking; of a list that is held as a whole in its own order. Empty while `isWholeList`. */
  readonly ids = computed(() => this.foundIds()?.filter((id) => this.ticked().has(id)) ?? this.chosenIds());
  /** Also what has not been read: the back end has to find the rows by the query. */
  readonly isWholeList = computed(() => this.choice().isWholeList);
  readonly count = computed(() => (this.isWholeList() ? this.totalCount() : this.ids().length));
  readonly totalCount = computed(() => this.options.totalCount?.() ?? this.foundIds()?.length ?? 0);
  /** Every row on show is ticked. */
  readonly isPageChosen = computed(() => {
    const rows = this.options.rows();
    return rows.length > 0 && rows.every((row) => this.has(row));
  });
  /** Some rows on show are ticked, others not. */
  readonly isPartlyChosen = computed(() => !this.isPageChosen() && this.options.rows().some((row) => this.has(row)));
  /** Whether there is more to choose than is on show. */
  readonly mayChooseWholeList = computed(
    () => !this.isWholeList() && this.isPageChosen() && this.totalCount() > this.count(),
  );

  constructor(private readonly options: SelectionOptions<T, Id>) {}

  has(row: T): boolean {
    return this.isWholeList() || this.ticked().has(this.options.idOf(row));
  }

  /** A row taken out of the whole list leaves the others on show. */
  toggle(row: T): void {
    const id = this.options.idOf(row);
    const ids = this.isWholeList() ? this.idsOnShow() : this.chosenIds();
    this.set(this.has(row) ? ids.filter((other) => other !== id) : [...ids, id]);
  }

  /** Ticks every row on show, or none of them if all were. */
  togglePage(): void {
    const onShow = this.idsOnShow();
    if (this.isPageChosen()) {
      this.set(this.chosenIds().filter((id) => !onShow.includes(id)));
    } else {
      this.tickAll(onShow);
      this.choice.update((choice) => ({ ...choice, takesMore: true }));
    }
  }

  /** Besides those that are ticked already. */
  tick(ids: readonly Id[]): void {
    this.set([...new Set([...this.chosenIds(), ...ids])]);
  }

  chooseWholeList(): void {
    const found = this.foundIds();
    if (found) {
      this.tickAll(found);
    } else {
      this.choice.set({ ids: [], isWholeList: true });
    }
  }

  /** Rows that are gone. */
  forget(ids: readonly Id[]): void {
    const left = this.chosenIds().filter((id) => !ids.includes(id));
    this.choice.update(({ isWholeList }) => ({ ids: left, isWholeList }));
  }

  clear(): void {
    this.set([]);
  }

  private tickAll(ids: readonly Id[]): void {
    if (this.options.unticksHidden) {
      this.set(this.ids());
    }
    this.tick(ids);
  }

  private set(ids: readonly Id[]): void {
    this.choice.set({ ids, isWholeList: false });
  }

  private idsOnShow(): Id[] {
    return this.options.rows().map(this.options.idOf);
  }
}
