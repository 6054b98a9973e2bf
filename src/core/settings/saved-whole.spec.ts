import { Subject } from 'rxjs';
import { SavedWhole } from './saved-whole';

describe('what is saved as a whole', () => {
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  it('shows changes at once, saves them in turn, and drops only what was refused', async () => {
    const requests: { sent: string[]; answer: Subject<unknown> }[] = [];
    const list = new SavedWhole<string[]>((sent) => {
      const answer = new Subject();
      requests.push({ sent, answer });
      return answer;
    });
    list.load(['a']);
    const add = (name: string) => list.change((names) => [...names, name]);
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

  it('saves nothing before it was loaded', async () => {
    const save = vi.fn();
    expect(await new SavedWhole<string[]>(save).change(() => ['a'])).toBe(false);
    expect(save).not.toHaveBeenCalled();
  });
});
