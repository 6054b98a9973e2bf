import { TestBed } from '@angular/core/testing';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';
import { SavedWhole } from './saved-whole';

describe('what is saved as a whole', () => {
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  const show = async () => {
    const requests: { sent: string[]; answer: Subject<unknown> }[] = [];
    /** What the back end holds, for everybody. */
    const stored: { names$: Observable<string[]> } = { names$: of(['a']) };
    const told = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnErrorsService, useValue: { notifyZnResponseError: told } },
        { provide: ZnApiService, useValue: { isOwnTrouble: (failure: unknown) => failure === 'own trouble' } },
        { provide: LanguageService, useValue: {} },
      ],
    });
    const save = (sent: string[]) => {
      const answer = new Subject();
      requests.push({ sent, answer });
      return answer;
    };
    const list = TestBed.runInInjectionContext(() => new SavedWhole<string[]>(() => stored.names$, save));
    const add = (name: string) => list.change((names) => [...names, name]);
    await list.refresh();
    return { add, list, requests, stored, told };
  };

  /** Whether the browser asks before the window is closed. */
  const isHeld = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }));

  it('shows changes at once, saves them in turn, and drops only what was refused', async () => {
    const { add, list, requests } = await show();
    const [first, second] = [add('b'), add('c')];
    expect(list.value()).toEqual(['a', 'b', 'c']);
    await settle();
    expect(requests.map(({ sent }) => sent)).toEqual([['a', 'b']]);

    requests[0]!.answer.error('refused');
    expect(await first).toBe(false);
    await settle();
    expect(isHeld()).toBe(true);
    expect(list.value()).toEqual(['a', 'c']);
    expect(requests[1]!.sent).toEqual(['a', 'c']);

    requests[1]!.answer.next(null);
    expect(await second).toBe(true);
    expect(list.value()).toEqual(['a', 'c']);
    expect(isHeld()).toBe(false);
  });

  it('keeps what somebody else has saved since it was loaded, and saves nothing where that cannot be read', async () => {
    const { add, list, requests, stored, told } = await show();
    stored.names$ = of(['a', 'theirs']);
    const change = add('b');
    await settle();
    expect(requests[0]!.sent).toEqual(['a', 'theirs', 'b']);
    requests[0]!.answer.next(null);
    await change;
    expect(list.value()).toEqual(['a', 'theirs', 'b']);

    stored.names$ = throwError(() => 'own trouble');
    expect(await add('c')).toBe(false);
    expect(told).toHaveBeenCalledOnce();
    expect([requests.length, list.value()]).toEqual([1, ['a', 'theirs', 'b']]);
  });
});
