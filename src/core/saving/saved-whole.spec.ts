import { type Observable, of, Subject, throwError } from 'rxjs';
import { SavedWhole } from './saved-whole';

describe('what is saved as a whole', () => {
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  const show = async () => {
    const requests: { sent: string[]; answer: Subject<unknown> }[] = [];
    /** What the back end holds, for everybody. */
    const stored: { names$: Observable<string[]> } = { names$: of(['a']) };
    const list = new SavedWhole<string[]>(
      () => stored.names$,
      (sent) => {
        const answer = new Subject();
        requests.push({ sent, answer });
        return answer;
      },
    );
    const add = (name: string) => list.change((names) => [...names, name]);
    await list.refresh();
    return { add, list, requests, stored };
  };

  it('shows changes at once, saves them in turn, and drops only what was refused', async () => {
    const { add, list, requests } = await show();
    const [first, second] = [add('b'), add('c')];
    expect(list.value()).toEqual(['a', 'b', 'c']);
    await settle();
    expect(requests.map(({ sent }) => sent)).toEqual([['a', 'b']]);

    requests[0]!.answer.error('refused');
    expect(await first).toBe(false);
    await settle();
    expect(list.value()).toEqual(['a', 'c']);
    expect(requests[1]!.sent).toEqual(['a', 'c']);

    requests[1]!.answer.next(null);
    expect(await second).toBe(true);
    expect(list.value()).toEqual(['a', 'c']);
  });

  it('keeps what somebody else has saved since it was loaded, and saves nothing where that cannot be read', async () => {
    const { add, list, requests, stored } = await show();
    stored.names$ = of(['a', 'theirs']);
    const change = add('b');
    await settle();
    expect(requests[0]!.sent).toEqual(['a', 'theirs', 'b']);
    requests[0]!.answer.next(null);
    await change;
    expect(list.value()).toEqual(['a', 'theirs', 'b']);

    stored.names$ = throwError(() => 'no answer');
    expect(await add('c')).toBe(false);
    expect([requests.length, list.value()]).toEqual([1, ['a', 'theirs', 'b']]);
  });
});
