import { computed, createEnvironmentInjector, EnvironmentInjector, inject, signal } from '@angular/core';
import { EMPTY, firstValueFrom, map, tap, type Observable } from 'rxjs';
import { inTime, type RequestOptions } from '../gateway/request-options';
import { orElse } from '../helpers/or-else';
import { askBeforeClosing } from './ask-before-closing';
import { injectReadBeforeSaving } from './read-before-saving';

/**
 * An optimistic update of what the back end takes only as a whole. A change shows at once, is saved after the change before
 * it, and disappears again when it is refused. Others change the same things: each change is made to what is stored when its turn comes.
 * Until it is saved the browser asks before the window is closed, whatever page is on show by then.
 */
export class SavedWhole<T extends object> {
  private readonly environmentInjector = inject(EnvironmentInjector);
  protected readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly changes = signal<readonly ((value: T) => T)[]>([]);
  private lastSave = Promise.resolve(true);

  /** As it is stored, without the changes that are on their way. */
  readonly saved = signal<T | null>(null);
  /** Nothing until it has been loaded. */
  readonly value = computed(() => {
    const saved = this.saved();
    return saved && this.changes().reduce((value, change) => change(value), saved);
  });

  readonly isSaving = computed(() => this.changes().length > 0);

  constructor(
    /** The options are for the reading that a save begins with. */
    private readonly read: (options?: RequestOptions) => Observable<T>,
    protected readonly save: (value: T) => Observable<unknown> = () => EMPTY,
  ) {}

  load(options?: RequestOptions): Observable<T> {
    return this.read(options).pipe(tap((value) => this.saved.set(value)));
  }

  /**
   * Answers what is stored once all changes so far have been, or nothing when that did not arrive. Whoever saves after it
   * reads with `readBeforeSaving`.
   */
  async refresh(stored$ = this.load()): Promise<T | null> {
    await this.lastSave;
    return firstValueFrom(stored$.pipe(orElse(null)));
  }

  /** Answers whether the change was saved, by a request of its own where it has one. */
  change(change: (value: T) => T, save = this.save): Promise<boolean> {
    const wait = createEnvironmentInjector([], this.environmentInjector);
    wait.runInContext(() => askBeforeClosing(() => true));
    this.changes.update((changes) => [...changes, change]);
    this.lastSave = this.lastSave.then(async () => {
      const stored = await firstValueFrom(this.readBeforeSaving(this.load(inTime)).pipe(orElse(null)));
      const next = stored && change(stored);
      const isSaved =
        next !== null &&
        (await firstValueFrom(
          save(next).pipe(
            map(() => true),
            orElse(false),
          ),
        ));
      if (isSaved) {
        this.saved.set(next);
      }
      this.changes.update((changes) => changes.filter((other) => other !== change));
      wait.destroy();
      return isSaved;
    });
    return this.lastSave;
  }
}
