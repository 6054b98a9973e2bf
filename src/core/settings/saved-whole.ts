import { computed, signal } from '@angular/core';
import { EMPTY, firstValueFrom, map, type Observable } from 'rxjs';
import { orElse } from '../helpers/or-else';

/**
 * What the back end takes only as a whole. A change shows at once, is saved after the change before it, and disappears
 * again when it is refused; later changes do not carry it along.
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

  constructor(private readonly save: (value: T) => Observable<unknown> = () => EMPTY) {}

  load(value: T): void {
    this.saved.set(value);
  }

  /** Answers whether the change was saved, by a request of its own where it has one. */
  change(change: (value: T) => T, save = this.save): Promise<boolean> {
    this.changes.update((changes) => [...changes, change]);
    this.lastSave = this.lastSave.then(async () => {
      const saved = this.saved();
      const next = saved && change(saved);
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
