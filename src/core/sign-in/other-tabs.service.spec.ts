/*
 * Follows one tab while another one changes the shared sign-in. The tests write to `localStorage`
 * themselves and dispatch the browser's events on a fake window, then play the server that says
 * whose token it is. Three things are watched: whether the page starts anew, what becomes of
 * messages being sent, and, for a page taken back from the browser's cache, whether it is hidden.
 * The tab begins as member 1 with 'bearer old', and storing a token and announcing it are separate
 * steps, since much depends on what happens between them.
 */
import { DOCUMENT } from '@angular/common';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { requestTo, provideTestGateway } from '../../testing/gateway';
import { ZnErrorsService } from '../feedback/zn-errors.service';
import { ZnApiService } from '../gateway/zn-api.service';
import type { CurrentUser } from '../member/current-user';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { ReloadService } from '../navigation/reload.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { OtherTabsService } from './other-tabs.service';

describe('OtherTabsService', () => {
  const startAnew = vi.fn();
  // A bare event target is enough for the window: the service only listens to it.
  const defaultView = new EventTarget();
  let head: HTMLElement;
  let outcome: string[];

  beforeEach(() => {
    // Lets the tests skip the pause of 3 seconds between questions and the 10 seconds that a page
    // may stay hidden.
    vi.useFakeTimers();
    startAnew.mockClear();
    outcome = [];
    // The service appends its hiding style to this element. It sits in the real body, so the style
    // takes effect and can be measured.
    head = document.body.appendChild(document.createElement('div'));
    localStorage.clear();
    // Has to be stored before the services are created, so that this tab regards 'bearer old' as
    // its own token.
    localStorage.setItem(LocalStorageKey.authToken, 'bearer old');
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        {
          provide: DOCUMENT,
          useValue: { defaultView, head, createElement: (name: string) => document.createElement(name) },
        },
        { provide: ReloadService, useValue: { startAnew } },
      ],
    });
    // Without a known member the service would accept any token at once and never ask for its
    // owner.
    TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
    TestBed.inject(OtherTabsService).follow();
  });
  afterEach(() => {
    vi.useRealTimers();
    // Also takes away a hiding style that was left in it, which would otherwise hide the page in
    // the next test.
    head.remove();
  });

  /** Another tab stores a token or takes it away. The event comes a little later than the change. */
  const change = (token: string | null) => {
    if (token) {
      localStorage.setItem(LocalStorageKey.authToken, token);
    } else {
      localStorage.removeItem(LocalStorageKey.authToken);
      localStorage.setItem(LocalStorageKey.userSignedOut, 'true');
    }
    return () => defaultView.dispatchEvent(new StorageEvent('storage', { key: LocalStorageKey.authToken }));
  };
  // The mark is set before the event, because the service reads it on the event to tell an ended
  // session from a sign-out.
  const endSession = () => {
    localStorage.setItem(LocalStorageKey.sessionExpired, 'true');
    change(null)();
  };
  const send = () =>
    TestBed.inject(ZnApiService)
      .post('/message', 'half written')
      .subscribe({ next: () => outcome.push('sent'), error: () => outcome.push('failed') });
  // `match` also takes the requests it finds off the list, so a second call returns only newer
  // ones.
  const sentMessages = () => TestBed.inject(HttpTestingController).match('https://api.test/message');
  const refused = { status: 401, statusText: 'Unauthorized' };
  const answerOwner = (id: number) => requestTo('/Account/CurrentUser').flush({ content: { id } });

  it('starts anew when the member signs out elsewhere, whatever page somebody wanted to see', () => {
    localStorage.setItem(LocalStorageKey.lastRequestedPath, '/events');
    change(null)();
    expect(startAnew).toHaveBeenCalled();
  });

  // The end of the session leaves this tab's own token as it was. So the second event still finds
  // a difference between it and the empty storage, and now, without the mark, it means a sign-out.
  it('starts anew when the member signs out after the session has ended', () => {
    endSession();
    expect(startAnew).not.toHaveBeenCalled();
    localStorage.removeItem(LocalStorageKey.sessionExpired);
    defaultView.dispatchEvent(new StorageEvent('storage', { key: LocalStorageKey.sessionExpired }));
    expect(startAnew).toHaveBeenCalled();
  });

  // The message does go out, since no new token is being checked. The refusal has to reach both
  // the sender and the error display, and the page must stay.
  it('keeps what is being written when the session ends, and tells that it cannot be sent', () => {
    const told = vi.fn();
    TestBed.inject(ZnErrorsService).getHttpError().subscribe(told);
    endSession();
    send();
    const refusal = { httpStatusCode: 401, error: { message: 'Please sign in again.' } };
    requestTo('/message').flush(refusal, refused);
    expect([outcome, told.mock.calls.length, startAnew.mock.calls.length]).toEqual([['failed'], 1, 0]);
  });

  // The first message falls between the change and its event, the second between the event and the
  // answer. Both have to wait, and both leave with the new token.
  it('sends nothing until it knows that the same member has come back', () => {
    endSession();
    const tell = change('bearer new');
    send();
    tell();
    send();
    expect(sentMessages()).toEqual([]);
    answerOwner(1);
    expect(sentMessages().map(({ request }) => request.headers.get('Authorization'))).toEqual([
      'bearer new',
      'bearer new',
    ]);
    expect(startAnew).not.toHaveBeenCalled();
  });

  it('starts anew for another member, and sends nothing in their name', () => {
    change('bearer other')();
    send();
    answerOwner(2);
    expect(startAnew).toHaveBeenCalled();
    // The message has neither been sent nor failed: it is still held while the page starts anew.
    expect([sentMessages(), outcome]).toEqual([[], []]);
  });

  // Status 0 means that no response came at all. Unlike a refusal, neither case says anything
  // about the member, so the service pauses and asks again.
  it.each([
    ['is out of order', 500],
    ['is out of reach', 0],
  ])('asks again where the server %s, and what was to be sent fails meanwhile', (_, status) => {
    change('bearer new')();
    send();
    const question = requestTo('/Account/CurrentUser');
    if (status) {
      question.flush({ httpStatusCode: status, error: {} }, { status, statusText: 'Server Error' });
    } else {
      question.error(new ProgressEvent('error'));
    }
    expect([outcome, sentMessages(), startAnew.mock.calls.length]).toEqual([['failed'], [], 0]);
    // The first message has failed for good. This one comes during the pause, waits for the second
    // question, and is the single one sent after 3000 milliseconds.
    send();
    vi.advanceTimersByTime(3000);
    answerOwner(1);
    expect(sentMessages()).toHaveLength(1);
  });

  // The answer about 'bearer new' is a yes, but by then 'bearer other' is stored. Sending now
  // would use a token whose owner is unknown, so the message must wait for the second question,
  // which finds member 2.
  it('asks anew when yet another one comes before the answer', () => {
    change('bearer new')();
    send();
    const tell = change('bearer other');
    answerOwner(1);
    expect(sentMessages()).toEqual([]);
    tell();
    answerOwner(2);
    expect(startAnew).toHaveBeenCalled();
  });

  describe('in a page that the browser has kept for whoever goes back', () => {
    const isHidden = () => getComputedStyle(document.body).visibility === 'hidden';
    const goBack = () => defaultView.dispatchEvent(new Event('pageshow'));
    // The token has changed without an event, as a page that was put away hears none. `void`
    // matters: Vitest would take a returned function for a cleanup and dispatch the event after
    // the test.
    beforeEach(() => void change('bearer new'));

    it('shows it to its own member, once that is known', () => {
      goBack();
      expect(isHidden()).toBe(true);
      answerOwner(1);
      expect([isHidden(), startAnew.mock.calls.length]).toEqual([false, 0]);
    });

    // A hidden page needs a clear yes, so failures that a visible tab would wait out or accept end
    // it here, without a second question. The advance of 10,000 milliseconds is exactly the time
    // limit.
    it.each([
      ['somebody else has come', () => answerOwner(2)],
      [
        'the server refuses whoever has come',
        () => requestTo('/Account/CurrentUser').flush({ httpStatusCode: 401 }, refused),
      ],
      ['the server is out of reach', () => requestTo('/Account/CurrentUser').error(new ProgressEvent('error'))],
      ['no answer comes', () => vi.advanceTimersByTime(10_000)],
      ['their session ends in another tab', endSession],
      ['their session ends here', () => TestBed.inject(MemberScope).end()],
    ])('starts anew where %s', (_, happen) => {
      goBack();
      happen();
      // Still hidden at the end: the style goes only when the member is confirmed, so nothing
      // shows before the page is replaced. One start also proves that ending the session here does
      // not trigger a second.
      expect([isHidden(), startAnew.mock.calls.length]).toEqual([true, 1]);
    });
  });
});
