/*
 * Checks how sessions begin and end, with the real services answered by a simulated back end and
 * the browser's own local storage. Signing in stores a token; logout and endSession both send it
 * along to the back end, clear it at once and then move the client on. What the tests look at is
 * therefore mostly order: which request leaves with which token, and what storage holds before any
 * answer has come. The last tests follow a member change and the way out to an outside provider.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { of } from 'rxjs';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ZnApiService } from '../gateway/zn-api.service';
import { GroupsVideoChatService } from '../groups/groups-video-chat.service';
import { ReloadService } from '../navigation/reload.service';
import { UnsavedChangesService } from '../navigation/unsaved-changes.service';
import { ZnHeaderService } from '../notifications/zn-header.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnAuthService } from './zn-auth.service';

describe('ZnAuthService', () => {
  beforeEach(() => {
    // This has to come before the first inject: the storage service copies the stored token and
    // the signed-out mark into fields when it is created.
    localStorage.clear();
    // The catch-all route lets the tests navigate to addresses such as /messages/5 without any
    // page behind them.
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([{ path: '**', children: [] }])],
    });
  });

  // The token doubles as the member's name, so signIn('first') leaves 'bearer first' in storage.
  // Flushing the answer runs the storing step synchronously, and the session stands when this
  // returns.
  function signIn(token: string): void {
    TestBed.inject(ZnAuthService).loginLocalUser(`${token}@post.example`, 'secret').subscribe();
    requestTo('/token').flush({ access_token: token, '.expires': '2999-01-01T00:00:00Z' });
  }

  it('signs out at once, and the back end hears of it later', () => {
    signIn('first');
    TestBed.inject(ZnAuthService).logout().subscribe();
    expect(localStorage.getItem(LocalStorageKey.authToken)).toBeNull();
    // The header was read before the token was removed, so the request still speaks for the first
    // member although storage is already empty.
    expect(requestTo('/Account/Logout').request.headers.get('Authorization')).toBe('bearer first');
    // The logout request is still unanswered here, and must not hold up or undo the next sign-in.
    signIn('second');
    expect(localStorage.getItem(LocalStorageKey.authToken)).toBe('bearer second');
  });

  function joinCall(): void {
    TestBed.inject(GroupsVideoChatService).joinVideoChatRoom(5, '5-a').subscribe();
    answer('/groups/5/video-chat/join/5-a', { groupId: 5, roomId: '5-a' });
  }

  it('leaves a running call when the page closes', () => {
    signIn('first');
    joinCall();
    dispatchEvent(new Event('pagehide'));
    // Without keepalive the browser may drop the request together with the page that sent it.
    expect(requestTo('/groups/5/video-chat/leave/5-a').request.keepalive).toBe(true);
  });

  it('leaves a running call before the session ends', () => {
    signIn('first');
    joinCall();
    TestBed.inject(ZnAuthService).logout().subscribe();
    const leaving = requestTo('/groups/5/video-chat/leave/5-a');
    expect(leaving.request.headers.get('Authorization')).toBe('bearer first');
    // The logout request is posted only when leaving the calls has been answered. By then the
    // token is gone from storage, which is why its header is put together beforehand.
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/Account/Logout'));
    leaving.flush(null);
    expect(requestTo('/Account/Logout').request.headers.get('Authorization')).toBe('bearer first');
  });

  // A refusal is filtered out of the stream before anything is removed or sent, so the token stays
  // as it was.
  it.each([
    ['stays signed in on the page with unsaved changes', false, 'bearer first'],
    ['signs out without them', true, null],
  ])('asks, and %s', (_, mayLeave, token) => {
    signIn('first');
    vi.spyOn(TestBed.inject(UnsavedChangesService), 'mayLeave').mockReturnValue(of(mayLeave));
    TestBed.inject(ZnAuthService).logout().subscribe();
    expect(localStorage.getItem(LocalStorageKey.authToken)).toBe(token);
  });

  // The first navigation rejects and the second never settles, so in the second case only the
  // passing of time can lead to startAnew.
  it.each([
    ['cannot be fetched', () => Promise.reject(new Error('offline'))],
    ['is long in coming', () => new Promise<boolean>(() => undefined)],
  ])("takes the page away when its member signs out and the visitors' page %s", async (_, open) => {
    const auth = TestBed.inject(ZnAuthService);
    const startAnew = vi.spyOn(TestBed.inject(ReloadService), 'startAnew').mockReturnValue();
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/messages/5');
    // The clock is faked only after the real navigation is done, so that the waiting below can be
    // skipped.
    vi.useFakeTimers();
    const navigate = vi.spyOn(router, 'navigateByUrl').mockResolvedValue(false);
    // Nobody is signed in, so endSession heads for '/' without the error note. Its failed
    // navigation must not start the client anew; that is left to logout.
    auth.endSession('/messages/5').subscribe();
    await vi.advanceTimersByTimeAsync(3000);
    expect(startAnew).not.toHaveBeenCalled();
    navigate.mockImplementation(open);
    auth.logout().subscribe();
    await vi.advanceTimersByTimeAsync(3000);
    expect(startAnew).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });

  it('knows a session that ran out from one that was ended, and from a visitor who is refused a page', () => {
    const auth = TestBed.inject(ZnAuthService);
    const hasExpired = () => localStorage.getItem(LocalStorageKey.sessionExpired) !== null;
    // A visitor has no stored token, so no mark of an expired session is set.
    auth.endSession('/events').subscribe();
    expect(hasExpired()).toBe(false);
    signIn('first');
    auth.endSession('/events').subscribe();
    expect(hasExpired()).toBe(true);
    // Storing a new token also takes the mark away.
    signIn('second');
    expect(hasExpired()).toBe(false);
    auth.endSession('/events').subscribe();
    // The session has ended already, but logout still removes the mark that endSession has just
    // set.
    auth.logout().subscribe();
    expect(hasExpired()).toBe(false);
  });

  it('keeps a late answer for one member from the next', () => {
    const amounts: number[] = [];
    const headerService = TestBed.inject(ZnHeaderService);
    headerService.messageNotificationsObservable.subscribe((amount) => amounts.push(amount));
    signIn('first');
    headerService.getMessagesAmount();
    const late = requestTo('/private-messages/get-messages-amount');
    TestBed.inject(ZnAuthService).logout().subscribe();
    answer('/Account/Logout', true);
    signIn('second');
    // Cancelling means that the first member's answer can no longer reach the header's
    // subscribers.
    expect(late.cancelled).toBe(true);

    headerService.getMessagesAmount();
    answer('/private-messages/get-messages-amount', 2);
    // An exact [2] also rules out a value sent on subscribing or when the member changed.
    expect(amounts).toEqual([2]);
  });

  // The page's whole address travels as one encoded value. Its own returnUrl stays inside
  // urnToRedirect, here with the slashes as the router encodes them, and the provider's returnUrl
  // remains the only one.
  it.each([
    ['/feed/1', 'feed/1?x=1&returnUrl=http:%2F%2Fevil.example&z='],
    // The back end has a page of its own choice for those who come from the home page.
    ['/', null],
  ])('lets no parameter of %s decide where an outside sign-in returns to', async (path, returnPath) => {
    const redirect = vi.spyOn(TestBed.inject(ZnApiService), 'redirectToApi').mockReturnValue();
    await TestBed.inject(Router).navigateByUrl(`${path}?x=1&returnUrl=http://evil.example&z=`);
    const provider = { name: 'Google', caption: '', url: '/Account/ExternalLogin?returnUrl=here', state: 's' };
    TestBed.inject(ZnAuthService).loginUser('google', undefined, undefined, [provider]);
    // The provider's address is relative, so URL needs a base to parse it; the host plays no part
    // in the result.
    const query = new URL(redirect.mock.calls[0]![0], 'http://api.test').searchParams;
    expect(query.getAll('returnUrl')).toEqual(['here']);
    expect(query.get('urnToRedirect')).toBe(returnPath);
  });
});
