/*
 * Checks in which order `SavedChoices` sends choices and what it shows when they fail. Subjects
 * play the requests, so a test decides when an answer comes, and `observed` tells whether a
 * request has left. Each test starts with its own instance, in which 0 is stored for `phone`.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { NoticesService } from '../core/feedback/notices.service';
import { SavedChoices } from './saved-choices';

describe('SavedChoices', () => {
  const choices = () => {
    const tell = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: NoticesService, useValue: { tell } }] });
    // The class injects its services in field initializers, so it can only be created in an
    // injection context.
    return { tell, choices: TestBed.runInInjectionContext(() => new SavedChoices(() => ({ phone: 0 }))) };
  };

  it('shows a choice at once, and goes back when it is refused', () => {
    const { choices: page, tell } = choices();
    const request$ = new Subject<unknown>();
    page.change('phone', 2, request$);
    expect([page.valueOf('phone'), page.storedValueOf('phone')]).toEqual([2, 0]);
    request$.error('refused');
    expect(page.valueOf('phone')).toBe(0);
    expect(tell).not.toHaveBeenCalled();
  });

  it('goes back to what is stored, not to an earlier choice that was refused too', () => {
    const { choices: page } = choices();
    const [first$, second$] = [new Subject<unknown>(), new Subject<unknown>()];
    page.change('phone', 1, first$);
    page.change('phone', 2, second$);
    // The first choice is no longer the latest, so its end must not remove the second from what is
    // shown.
    first$.error('refused');
    expect(page.valueOf('phone')).toBe(2);
    second$.error('refused');
    expect(page.valueOf('phone')).toBe(0);
  });

  it('sends the last choice once the one before is answered, and holds the window until then', () => {
    const { choices: page } = choices();
    // `dispatchEvent` returns false when a listener has prevented the event, which works only for
    // a cancelable one.
    const isHeld = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));
    const requests = [1, 2, 0, 5].map(() => new Subject<unknown>());
    const [first$, replaced$, last$, other$] = requests;
    const left = () => requests.map(({ observed }) => observed);
    page.change('phone', 1, first$!);
    expect(isHeld()).toBe(false);
    page.change('phone', 2, replaced$!);
    page.change('phone', 0, last$!);
    page.change('email', 5, other$!);
    // The first request and the one for `email` have left, each in its own turn. The two behind
    // the first still wait, and they hold the window.
    expect([left(), isHeld()]).toEqual([[true, false, false, true], true]);
    first$!.next(true);
    first$!.complete();
    expect([left(), isHeld()]).toEqual([[false, false, true, true], false]);
    // The replaced choice ended without a request, which let the last one leave. Stored is 1 from
    // the first answer; the pending 0 is shown because the fallback is `??`, which lets a zero
    // pass.
    expect([page.valueOf('phone'), page.storedValueOf('phone')]).toEqual([0, 1]);
  });

  it('does not wait for good, and hears no more of what was not answered in time', () => {
    vi.useFakeTimers();
    const { choices: page } = choices();
    const [first$, second$] = [new Subject<unknown>(), new Subject<unknown>()];
    page.change('phone', 1, first$);
    page.change('phone', 2, second$);
    // This must reach `PATIENCE`: the first turn then ends, the second request leaves, and its
    // leaving unsubscribes the first. Were the late answer still heard, 1 would replace the stored
    // 2.
    vi.advanceTimersByTime(10_000);
    second$.next(true);
    second$.complete();
    first$.next(true);
    expect(page.valueOf('phone')).toBe(2);
    vi.useRealTimers();
  });
});
