import { inject, linkedSignal, signal } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../core/feedback/failure-is-told';
import { NoticesService } from '../core/feedback/notices.service';

type Choices<T> = Readonly<Record<string, T>>;

/**
 * Settings without a save button: each choice shows and leaves at once. What the back end refuses goes back to what it
 * holds. Nothing ends a request that has left, not even leaving the page.
 */
export class SavedChoices<T> {
  private readonly notices = inject(NoticesService);
  private readonly stored = linkedSignal<Choices<T>>(() => this.read());
  /** On their way to the back end. */
  private readonly sent = signal<Choices<T>>({});

  /** `read` gives what the back end holds, by the keys of the page. */
  constructor(private readonly read: () => Choices<T>) {}

  valueOf(key: string | number): T | undefined {
    return this.sent()[key] ?? this.stored()[key];
  }

  storedValueOf(key: string | number): T | undefined {
    return this.stored()[key];
  }

  change(key: string | number, value: T, request$: Observable<unknown>): void {
    this.sent.update((sent) => ({ ...sent, [key]: value }));
    request$.pipe(finalize(() => this.forget(key, value))).subscribe({
      next: () => {
        this.stored.update((stored) => ({ ...stored, [key]: value }));
        this.notices.tell('UpdateSuccessful');
      },
      error: failureIsTold,
    });
  }

  /** Unless the member has chosen anew in the meantime. */
  private forget(key: string | number, value: T): void {
    this.sent.update((sent) =>
      sent[key] === value ? Object.fromEntries(Object.entries(sent).filter(([other]) => other !== String(key))) : sent,
    );
  }
}
