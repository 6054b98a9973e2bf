import { computed, signal } from '@angular/core';
import { EMPTY, firstValueFrom, map, tap, type Observable } from 'rxjs';
import { orElse } from '../helpers/or-else';

/**
 * What the back end takes only as a whole. A change shows at once, is saved after the change before it, and disappears
 * again when it is refused. Others change the same things: each change is made to what is stored when its turn comes.
 */
export class SavedWhole<T extends object> {
  private readonly saved = signal<T | null>(null);
  private readonly changes = signal<readonly ((value: T) => T)[]>([]);
  private lastSave = Promise.resolve(true);

  /** Nothing until it has been loaded. */
  readonly value = computed(() => {
    const saved = this.saved();
    return saved && this.changes().reduce((value, change) => change(value), saved);
  });

  constructor(
    private readonly read: () => Observable<T>,
    private readonly save: (value: T) => Observable<unknown> = () => EMPTY,
  ) {}

  load(): Observable<T> {
    return this.read().pipe(tap((value) => this.saved.set(value)));
  }

  /** Answers what is stored by now, or nothing when that did not arrive. */
  refresh(): Promise<T | null> {
    return firstValueFrom(this.load().pipe(orElse(null)));
  }

  /** Answers whether the change was saved, by a request of its own where it has one. */
  change(change: (value: T) => T, save = this.save): Promise<boolean> {
    this.changes.update((changes) => [...changes, change]);
    this.lastSave = this.lastSave.then(async () => {
      const stored = await this.refresh();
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
      return isSaved;
    });
    return this.lastSave;
  }
}
