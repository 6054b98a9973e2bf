import { Subject } from 'rxjs';
import { AnswersAhead } from './answers-ahead';

describe('AnswersAhead', () => {
  const ask = (ahead: AnswersAhead, key = 'member') => {
    const request = new Subject<string>();
    const heard: string[] = [];
    ahead.takeOr(key, request).subscribe((answer) => heard.push(answer));
    return { heard, isSent: () => request.observed };
  };
  const answerTo = (request: Subject<string>) => {
    request.next('early');
    request.complete();
  };

  it('gives the answer to the first who asks, also while it is still on its way', () => {
    const ahead = new AnswersAhead();
    const request = new Subject<string>();
    ahead.add('member', request);
    const [first, second, other] = [ask(ahead), ask(ahead), ask(ahead, 'another member')];
    answerTo(request);
    expect([first.heard, first.isSent()]).toEqual([['early'], false]);
    expect([second.isSent(), other.isSent()]).toEqual([true, true]);
  });

  it('takes over what the host page has asked for, unless that has failed or grown old', async () => {
    const answer = (arrivedAt: number) => Promise.resolve({ body: 'earliest', arrivedAt });
    window.earlyAnswers = {
      new: answer(Date.now()),
      old: answer(Date.now() - 10_000),
      failed: Promise.reject(new Error('refused')),
    };
    const ahead = new AnswersAhead();
    delete window.earlyAnswers;
    const asked = ['new', 'old', 'failed'].map((key) => ask(ahead, key));
    await new Promise((resolve) => setTimeout(resolve));
    expect(asked.map(({ heard, isSent }) => [heard, isSent()])).toEqual([
      [['earliest'], false],
      [[], true],
      [[], true],
    ]);
  });

  it('asks again after a failure, and when the answer has grown old', () => {
    const ahead = new AnswersAhead();
    const failing = new Subject<string>();
    ahead.add('member', failing);
    failing.error('offline');
    expect(ask(ahead).isSent()).toBe(true);

    vi.useFakeTimers();
    const request = new Subject<string>();
    ahead.add('member', request);
    answerTo(request);
    vi.advanceTimersByTime(10_000);
    expect(ask(ahead).isSent()).toBe(true);
    vi.useRealTimers();
  });
});
