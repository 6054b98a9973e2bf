/*
 * Drives the limiter with fake timers, which also move `Date.now`, so that each run can be noted
 * with its exact time and call.
 */
import { rateLimit, type RateLimit } from './rate-limiter';

describe('rateLimit', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // Calls at 0, 40, 80 … 360 ms; answers when the action ran, and with which call.
  it.each<[string, RateLimit, [at: number, call: number][]]>([
    ['once the calls cease', {}, [[460, 9]]],
    ['at the first call only', { leading: true, trailing: false }, [[0, 0]]],
    [
      'at the first call and at the end',
      { leading: true },
      [
        [0, 0],
        [460, 9],
      ],
    ],
    [
      'in between when it has waited long enough',
      { maxWait: 200 },
      [
        [200, 4],
        [400, 9],
      ],
    ],
  ])('runs %s', (_, options, runs) => {
    const start = Date.now();
    const seen: [number, number][] = [];
    const limited = rateLimit((call: number) => seen.push([Date.now() - start, call]), 100, options);
    // The last call comes at 360, so the pause of 100 ends at 460. With `maxWait` 200 the timer of
    // 200 fires while the clock advances, before call 5 is made at that same moment: the run gets
    // call 4.
    for (let call = 0; call < 10; call++) {
      limited(call);
      vi.advanceTimersByTime(40);
    }
    vi.advanceTimersByTime(1000);
    expect(seen).toEqual(runs);
  });

  it('forgets a waiting call', () => {
    const action = vi.fn();
    const limited = rateLimit(action, 100);
    limited();
    limited.cancel();
    vi.advanceTimersByTime(1000);
    expect(action).not.toHaveBeenCalled();
  });
});
