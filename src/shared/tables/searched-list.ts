import { computed, inject, linkedSignal, type ResourceRef, signal } from '@angular/core';
import { EMPTY, finalize, first, type Observable, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { hasWords } from '../../core/helpers/has-words';
import { keepChoice } from '../../core/navigation/keep-choice';
import { askBeforeClosing } from '../../core/saving/ask-before-closing';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { LanguageService } from '../../core/translations/language.service';
import { DialogComponent } from '../dialogs/dialog.component';
import { Selection } from './selection';

const PER_PAGE = 20;

export interface SearchedListOptions<T> {
  /** All rows, which the back end gives at once. */
  source: ResourceRef<T[] | undefined>;
  /** Asks the back end for them once more. */
  read: () => Observable<T[]>;
  /** What the search looks at. */
  nameOf: (row: T) => string;
  unticksHidden?: boolean;
}

/** What becomes of ticked rows. */
export interface Decision<T> {
  /** Gets the rows as the back end has them now. */
  send: (ids: readonly number[], rows: readonly T[]) => Observable<unknown>;
  /** Says that it is done. */
  doneKey: string;
}

/**
 * A list that came as a whole: searched by name, leafed through, and ticked for what can be done with many rows. Made
 * where `inject` works.
 */
export class SearchedList<T extends { id: number }> {
  readonly perPage = PER_PAGE;
  readonly source: ResourceRef<T[] | undefined>;
  readonly text = signal('');
  private readonly read: () => Observable<T[]>;
  private readonly nameOf: (row: T) => string;
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly errorsService = inject(ZnErrorsService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);

  /** Rows that a decision takes away, until the back end has answered. */
  private readonly leaving = signal<readonly number[]>([]);
  private readonly rows = computed(() =>
    (this.source.hasValue() ? this.source.value() : []).filter(({ id }) => !this.leaving().includes(id)),
  );

  /** On all pages. */
  readonly found = computed(() => this.rows().filter((row) => hasWords(this.nameOf(row), this.text())));
  /** A new search begins with its first page. */
  readonly chosenPage = linkedSignal({ source: () => this.text(), computation: () => 0 });
  /** A page that has lost its rows gives way to the last one that has some. */
  readonly pageIndex = computed(() =>
    Math.min(this.chosenPage(), Math.max(0, Math.ceil(this.found().length / PER_PAGE) - 1)),
  );
  readonly page = computed(() => this.found().slice(PER_PAGE * this.pageIndex(), PER_PAGE * (this.pageIndex() + 1)));
  readonly selection: Selection<T, number>;

  constructor({ source, read, nameOf, unticksHidden }: SearchedListOptions<T>) {
    this.source = source;
    this.read = read;
    this.nameOf = nameOf;
    this.selection = new Selection({ rows: this.page, found: this.found, idOf: ({ id }) => id, unticksHidden });
    askBeforeClosing(() => this.leaving().length > 0);
    // The way back finds dialogs closed, so their lists begin anew.
    if (!inject(DialogComponent, { optional: true })) {
      this.keepPlace();
    }
  }

  /**
   * Rows leave the list at once. Those of a request that fails, or ends without an answer, come back as they were. Others
   * decide about the same list: what has left it meanwhile is named, and the decision is about the rest.
   */
  decide(ids: readonly number[], { send, doneKey }: Decision<T>): void {
    const chosen = this.rows().filter(({ id }) => ids.includes(id));
    this.leaving.update((leaving) => [...leaving, ...ids]);
    this.readBeforeSaving(this.read())
      .pipe(
        first(),
        switchMap((stored) => {
          const rows = stored.filter(({ id }) => ids.includes(id));
          const standingIds = rows.map(({ id }) => id);
          this.tellOfDecided(chosen.filter(({ id }) => !standingIds.includes(id)));
          return rows.length ? send(standingIds, rows) : EMPTY;
        }),
        finalize(() => this.leaving.update((leaving) => leaving.filter((id) => !ids.includes(id)))),
      )
      .subscribe({
        next: () => {
          this.forget(ids);
          this.notices.tell(doneKey);
        },
        error: failureIsTold,
      });
  }

  /** For the way back. Nobody is ticked there about whom a decision was made, even if it is not answered yet. */
  private keepPlace(): void {
    keepChoice('text', this.text);
    keepChoice('page', this.chosenPage);
    const ticks = linkedSignal(() => [...this.selection.ticked()].filter((id) => !this.leaving().includes(id)));
    this.selection.tick(keepChoice('ticks', ticks)());
  }

  private tellOfDecided(rows: readonly T[]): void {
    if (rows.length) {
      this.forget(rows.map(({ id }) => id));
      const names = rows.map(this.nameOf).join(', ');
      this.errorsService.notifyGenericError(this.languageService.mapTranslateParameter('alreadyDecided', names));
    }
  }

  private forget(ids: readonly number[]): void {
    this.source.update((rows) => rows?.filter(({ id }) => !ids.includes(id)));
    this.selection.forget(ids);
  }
}
