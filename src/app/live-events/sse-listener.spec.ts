/*
 * Plays several tabs of one browser within one test. Each openTab creates a listener with a lock
 * of its own, while all of them share one storage, one set of fake streams and one set of fake
 * channels. A tab that holds the lock opens a stream, and what a test sends over it reaches the
 * other tabs through the channels. Time is faked, so lock lifetimes and retries pass by advancing
 * the clock, and the number of streams tells how many connections are open.
 */
import type { ServerSentEvent } from '../../core/app-state/server-sent-event';
import { MemoryStorage } from '../../core/storage/memory-storage';
import type { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { ConnectionLock } from './connection-lock';
import { SseListener } from './sse-listener';

/** The connections that the tabs have open at the moment. */
const streams = new Set<FakeStream>();

class FakeStream extends EventTarget {
  constructor() {
    super();
    // A stream counts as open from its creation until close, which makes the size of the set the
    // number of connections.
    streams.add(this);
  }

  close(): void {
    streams.delete(this);
  }

  send(data: string): void {
    this.dispatchEvent(new MessageEvent('message', { data }));
  }
}

/** Delivers at once to every other open channel. */
class FakeChannel extends EventTarget {
  static readonly open = new Set<FakeChannel>();

  constructor() {
    super();
    FakeChannel.open.add(this);
  }

  postMessage(data: unknown): void {
    // The sender is left out, as with a real BroadcastChannel; otherwise a tab would hear its own
    // messages.
    [...FakeChannel.open]
      .filter((channel) => channel !== this)
      .forEach((channel) => channel.dispatchEvent(new MessageEvent('message', { data })));
  }

  close(): void {
    FakeChannel.open.delete(this);
  }
}

describe('SseListener', () => {
  let browserStorage: Storage;
  let received: string[];

  // Received events are noted with the name of the tab, so a test sees who got what. A test may
  // pass its own getUrl to let the connection fail.
  const openTab = (name: string, getUrl = () => Promise.resolve('/connect')) => {
    const storage = {
      get: (key: string) => browserStorage.getItem(key),
      set: (key: string, value: string) => browserStorage.setItem(key, value),
      remove: (key: string) => browserStorage.removeItem(key),
    } as unknown as ZnLocalStorageService;
    return new SseListener(new ConnectionLock(storage), getUrl, (event: ServerSentEvent) =>
      received.push(`${name}: ${event.name}`),
    );
  };
  // Wraps the event as the back end does, in the arguments A of a message in the list M. With no
  // stream open nothing is sent.
  const send = (event: ServerSentEvent) => [...streams][0]?.send(JSON.stringify({ M: [{ A: [event] }] }));

  beforeEach(() => {
    // The fake clock also moves Date.now, by which a lock is judged to be expired.
    vi.useFakeTimers();
    vi.stubGlobal('EventSource', FakeStream);
    vi.stubGlobal('BroadcastChannel', FakeChannel);
    browserStorage = new MemoryStorage();
    received = [];
    // The streams and channels outlive a single test, so leftovers of the last one have to go
    // before tabs are counted.
    streams.clear();
    FakeChannel.open.clear();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('brings every event to every tab once, over one connection', async () => {
    openTab('first');
    openTab('second');
    // Two minutes are several lock lifetimes, so the second tab had time to take over if the first
    // did not renew its lock.
    await vi.advanceTimersByTimeAsync(120_000);
    // Neither this nor the empty object is an event, so no tab may report them.
    [...streams][0]?.send('initialized');
    [...streams][0]?.send('{}');
    send({ name: 'messages' });
    expect(streams.size).toBe(1);
    expect(received.sort()).toEqual(['first: messages', 'second: messages']);
  });

  it('lets another tab take over within two seconds after the first one closes', async () => {
    const first = openTab('first');
    openTab('second');
    openTab('third');
    await vi.advanceTimersByTimeAsync(0);
    first.close();
    expect(streams.size).toBe(0);
    await vi.advanceTimersByTimeAsync(2000);
    expect(streams.size).toBe(1);
    // Closing takes the first connection off the count and the new one adds itself, so the count
    // ends at 1 and not at 2.
    expect(browserStorage.getItem('sseActiveConnectionsCount')).toBe('1');
  });

  it('takes over from a tab that went without a word', async () => {
    // The identifier ends with the present time, so the lock counts as held for 30 seconds: still
    // at 20, no longer at 35. The count of 6 is the maximum and would block the new tab, had
    // taking over an expired lock not cleared it.
    browserStorage.setItem('sseClientId', `gone-${Date.now()}`);
    browserStorage.setItem('sseActiveConnectionsCount', '6');
    openTab('reloaded');
    await vi.advanceTimersByTimeAsync(20_000);
    expect(streams.size).toBe(0);
    await vi.advanceTimersByTimeAsync(15_000);
    expect(streams.size).toBe(1);
  });

  it('comes back after the connection broke or the server was away', async () => {
    let isServerUp = true;
    openTab('only', () => (isServerUp ? Promise.resolve('/connect') : Promise.reject(new Error('down'))));
    await vi.advanceTimersByTimeAsync(0);
    isServerUp = false;
    // The line breaks while the address cannot be had either, so the attempts within the next 40
    // seconds fail. The listener has to go on trying for the last step to succeed.
    [...streams][0]?.dispatchEvent(new Event('error'));
    await vi.advanceTimersByTimeAsync(40_000);
    expect(streams.size).toBe(0);
    isServerUp = true;
    await vi.advanceTimersByTimeAsync(40_000);
    expect(streams.size).toBe(1);
  });

  it('leaves a line over which nothing comes any more, unless the back end may just have nothing to say', async () => {
    openTab('only');
    await vi.advanceTimersByTimeAsync(0);
    const first = [...streams][0]!;
    first.send('initialized');
    // Until a first sign of life has come, two minutes of silence are accepted.
    await vi.advanceTimersByTimeAsync(120_000);
    first.send('{}');
    await vi.advanceTimersByTimeAsync(59_000);
    expect(streams.has(first)).toBe(true);
    // After a sign of life the silence counts: the line is kept at 59 seconds and has been
    // replaced by a new one at 82.
    await vi.advanceTimersByTimeAsync(23_000);
    expect([streams.has(first), streams.size]).toEqual([false, 1]);
  });

  it.each([15_000, 25_000, 30_000, 45_000])('keeps a line on which a sign of life comes every %i ms', async (pause) => {
    openTab('only');
    await vi.advanceTimersByTimeAsync(0);
    const [first] = [...streams];
    // Covers an hour, which is 240 signs of life at 15 seconds and 80 at 45. Comparing with the
    // first stream shows that it was never replaced, which the number of streams alone would not
    // tell.
    for (let time = 0; time < 3_600_000; time += pause) {
      await vi.advanceTimersByTimeAsync(pause);
      first!.send('{}');
    }
    expect([...streams]).toEqual([first]);
  });

  it('tells every tab to catch up after a gap, and none that has just been opened', async () => {
    const connected = () => [...streams][0]?.dispatchEvent(new Event('open'));
    openTab('first');
    await vi.advanceTimersByTimeAsync(0);
    connected();
    openTab('second');
    await vi.advanceTimersByTimeAsync(0);
    // Neither the first connection nor a tab that joins later has a gap behind it.
    expect(received).toEqual([]);

    [...streams][0]?.dispatchEvent(new Event('error'));
    await vi.advanceTimersByTimeAsync(40_000);
    connected();
    // Only one tab holds the new connection; the other hears of the gap from it.
    expect(received.sort()).toEqual(['first: missed', 'second: missed']);
  });
});
