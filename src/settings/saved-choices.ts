import {
  createEnvironmentInjector,
  DestroyRef,
  EnvironmentInjector,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { concat, defer, EMPTY, filter, finalize, type Observable, Subject, takeUntil } from 'rxjs';
import { failureIsTold } from '../core/feedback/failure-is-told';
import { NoticesService } from '../core/feedback/notices.service';
import { PATIENCE } from '../core/gateway/patience';
import { UnsavedChangesService } from '../core/navigation/unsaved-changes.service';
import { askBeforeClosing } from '../core/saving/ask-before-closing';

type Key = string | number;
type Choices<T> = Readonly<Record<string, T>>;

/**
 * Settings without a save button: each choice shows at once, and leaves as soon as the one before it is answered. What the
 * back end refuses goes back to what it holds. Leaving the page ends nothing.
 */
export class SavedChoices<T> {
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly notices = inject(NoticesService);
  private readonly stored = linkedSignal<Choices<T>>(() => this.read());
  /** On their way to the back end. */
  private readonly sent = signal<Choices<{ value: T }>>({});
  /** Tells of which setting a choice leaves. */
  private readonly leaving = new Subject<Key>();
  /** What the next request of each turn waits for. */
  private readonly turns = new Map<Key, Observable<never>>();

  /** `read` gives what the back end holds, by the keys of the page. */
  constructor(private readonly read: () => Choices<T>) {}

  valueOf(key: Key): T | undefined {
    return this.sent()[key]?.value ?? this.stored()[key];
  }

  storedValueOf(key: Key): T | undefined {
    return this.stored()[key];
  }

  /** Settings that one request can change together share a `turn`. */
  change(key: Key, value: T, request$: Observable<unknown>, turn = key): void {
    const choice = { value };
    this.sent.update((sent) => ({ ...sent, [key]: choice }));
    const isLatest = () => this.sent()[key] === choice;
    const answer$ = defer(() => {
      if (!isLatest()) {
        return EMPTY;
      }
      this.leaving.next(key);
      // An answer that comes after all says nothing about the choice that has left since.
      return request$.pipe(takeUntil(this.leaving.pipe(filter((other) => other === key))));
    });
    const forget = () =>
      this.sent.update((sent) =>
        isLatest() ? Object.fromEntries(Object.entries(sent).filter(([other]) => other !== String(key))) : sent,
      );
    this.inTurn(turn, answer$)
      .pipe(finalize(forget))
      .subscribe({
        next: () => {
          this.stored.update((stored) => ({ ...stored, [key]: value }));
          this.notices.tell('UpdateSuccessful');
        },
        error: failureIsTold,
      });
  }

  /** Two requests side by side may cross, and the back end would keep what was chosen first. */
  inTurn<A>(turn: Key, request$: Observable<A>): Observable<A> {
    const before$ = this.turns.get(turn) ?? EMPTY;
    const over = new Subject<never>();
    this.turns.set(turn, over);
    const wait = this.holdMember();
    const answer$ = defer(() => {
      wait.destroy();
      // The next one leaves even if this one has no answer.
      setTimeout(() => over.complete(), PATIENCE);
      return request$;
    });
    return concat(before$, answer$).pipe(finalize(() => over.complete()));
  }

  /** What has not left yet would go with the window or the member. */
  private holdMember(): EnvironmentInjector {
    const wait = createEnvironmentInjector([], this.environmentInjector);
    wait.runInContext(() => {
      askBeforeClosing(() => true);
      // Signing out leads to the visitors' page.
      const hold = { mustAsk: (address: string) => address === '/' };
      inject(DestroyRef).onDestroy(inject(UnsavedChangesService).hold(hold));
    });
    return wait;
  }
}
