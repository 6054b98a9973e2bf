/*
 * Exercises push subscriptions, the install offer and the app mode with a fake `SwPush`, a
 * switchable phone mode and a test gateway, while local storage and the member scope are real. The
 * stored endpoint is what marks this browser as subscribed, so several cases start by writing it
 * or end by checking it. Requests stay open until a test answers them. A subscribing test
 * therefore starts the call, lets promises settle, answers the request and only then awaits the
 * result.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatSnackBar, type MatSnackBarRef } from '@angular/material/snack-bar';
import { provideRouter } from '@angular/router';
import { SwPush } from '@angular/service-worker';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { installPhoneBridge } from '../../testing/phone-bridge';
import { MobileService } from '../device/mobile.service';
import { ZnApiService } from '../gateway/zn-api.service';
import { MemberScope } from '../member/member-scope';
import { LocalStorageKey } from '../storage/local-storage-key';
import { PwaService } from './pwa.service';

const DAY = 86_400_000;

describe('PwaService', () => {
  // One fake serves the whole suite, so its recorded calls have to be wiped before each test.
  const swPush = { isEnabled: true, requestSubscription: vi.fn(), unsubscribe: vi.fn().mockResolvedValue(undefined) };
  const isMobileModeOn = signal(false);
  let pwa: PwaService;

  beforeEach(() => {
    localStorage.clear();
    isMobileModeOn.set(true);
    // `mockClear` forgets the calls but keeps the resolved promise, on which the service chains a
    // `catch`. `mockReset` also drops the answer that an earlier test set up.
    swPush.unsubscribe.mockClear();
    swPush.requestSubscription.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        { provide: SwPush, useValue: swPush },
        { provide: MobileService, useValue: { isMobileModeOn } },
      ],
    });
    // Creating the service also subscribes it to the end of the member scope, which some tests
    // trigger without calling the service at all.
    pwa = TestBed.inject(PwaService);
  });

  afterEach(() => {
    // Fails a test that leaves a request open, which also proves that calls expected to send
    // nothing really sent nothing.
    TestBed.inject(HttpTestingController).verify();
    vi.unstubAllGlobals();
  });

  // A timer runs after the pending promise callbacks, so by then the service has got its
  // subscription and sent the request.
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  it('tells the back end of a subscription, and remembers it even when that fails', async () => {
    // The bytes 251 and 255 encode to `+/8=`, which contains both characters that URL-safe base64
    // would replace. The other key is missing and is sent as an empty string.
    const keys: Record<string, ArrayBuffer> = { p256dh: new Uint8Array([251, 255]).buffer };
    swPush.requestSubscription.mockResolvedValue({
      endpoint: 'https://push',
      getKey: (name: string) => keys[name] ?? null,
    });
    const subscribed = pwa.subscribeToNotifications();
    await settle();
    const request = requestTo('/pwa/subscribe');
    expect(request.request.body).toEqual({ key: '+/8=', authSecret: '', endpoint: 'https://push' });
    // The endpoint was stored before the request went out, so it survives this failure and the
    // unsubscribing below can still name it.
    request.error(new ProgressEvent('error'));
    expect(await subscribed).toBeUndefined();

    pwa.unsubscribe();
    expect(answer('/pwa/unsubscribe', true).request.body).toEqual({ endPoint: 'https://push' });
    expect(swPush.unsubscribe).toHaveBeenCalledOnce();
    // The endpoint is gone by now, so this call must return without a request.
    pwa.unsubscribe();
  });

  it('has ended a subscription that the back end no longer knows', () => {
    // A stored endpoint is enough to count as subscribed, so nothing has to subscribe first.
    localStorage.setItem(LocalStorageKey.pushNotificationSubscription, 'https://push');
    pwa.unsubscribe();
    answer('/pwa/unsubscribe', false);
    expect(swPush.unsubscribe).toHaveBeenCalledOnce();
    expect(localStorage.getItem(LocalStorageKey.pushNotificationSubscription)).toBeNull();
  });

  it('gives each member who follows on this browser a subscription of their own', async () => {
    // Permission stays granted throughout, so only the stored endpoint holds back the first call.
    vi.stubGlobal('Notification', { permission: 'granted' });
    localStorage.setItem(LocalStorageKey.pushNotificationSubscription, 'https://push/first');
    await pwa.resumeNotifications();
    expect(swPush.requestSubscription).not.toHaveBeenCalled();

    // Ending the scope removes the stored endpoint, which is why the next call subscribes anew.
    TestBed.inject(MemberScope).end();
    expect(swPush.unsubscribe).toHaveBeenCalledOnce();
    swPush.requestSubscription.mockResolvedValue({ endpoint: 'https://push/second' });
    const resumed = pwa.resumeNotifications();
    await settle();
    expect(answer('/pwa/subscribe', true).request.body).toMatchObject({ endpoint: 'https://push/second' });
    await resumed;
  });

  it('closes what the browser still shows of a member who has left', async () => {
    const close = vi.fn();
    const getNotifications = () => Promise.resolve([{ close }, { close }]);
    vi.stubGlobal('navigator', { serviceWorker: { getRegistration: () => Promise.resolve({ getNotifications }) } });
    // No endpoint is stored here, so closing notifications does not depend on a subscription. It
    // goes through several promises, hence the wait.
    TestBed.inject(MemberScope).end();
    await settle();
    expect(close).toHaveBeenCalledTimes(2);
  });

  it('fails quietly when the member refuses', async () => {
    swPush.requestSubscription.mockRejectedValue(new Error('denied'));
    expect(await pwa.subscribeToNotifications()).toBeUndefined();
  });

  // Six days is within the week, and one millisecond over seven days is not. `never` holds no
  // number and counts as time zero, long past.
  it.each([
    [String(Date.now() - 6 * DAY), true],
    [String(Date.now() - 7 * DAY - 1), false],
    ['never', false],
  ])('lets an offer rest for a week: %s', (time, isPostponed) => {
    localStorage.setItem(LocalStorageKey.notificationPostponeTime, time);
    expect(pwa.isNotificationPostpone()).toBe(isPostponed);
  });

  it('offers to install once, on a phone, where the platform wants it', () => {
    const prompt = vi.fn();
    window.deferredInstallPrompt = Object.assign(new Event('beforeinstallprompt'), { prompt });
    // Calls turned down for a missing setting or for desktop mode must not use up the single
    // offer. Of the four calls here only the third prompts.
    pwa.showInstallPrompt(true);
    expect(prompt).not.toHaveBeenCalled();
    TestBed.inject(ZnApiService).isProgressiveWebAppEnabled = true;
    isMobileModeOn.set(false);
    pwa.showInstallPrompt(true);
    expect(prompt).not.toHaveBeenCalled();
    isMobileModeOn.set(true);
    pwa.showInstallPrompt(true);
    pwa.showInstallPrompt(true);
    expect(prompt).toHaveBeenCalledOnce();
    // This was set directly on the window, so removing the stubs after the test would not clear
    // it.
    delete window.deferredInstallPrompt;
  });

  it.each([
    ['in a browser that installs by itself', undefined, false],
    ['in one that leaves it to the share menu', false, true],
    ['opened from the home screen', true, false],
  ])('tells how to install until somebody has read it: %s', async (_, standalone, isTold) => {
    vi.stubGlobal('navigator', { standalone });
    TestBed.inject(ZnApiService).isProgressiveWebAppEnabled = true;
    const open = vi.spyOn(TestBed.inject(MatSnackBar), 'open');
    pwa.showInstallPrompt(false);
    // The instruction lives in a module that is loaded on demand, so the snack bar cannot have
    // opened before this.
    await vi.dynamicImportSettled();
    expect(open).toHaveBeenCalledTimes(isTold ? 1 : 0);
    // Pressing the action is what stores the mark. Where no notice was opened there is nothing to
    // press, and the mark stays null.
    (open.mock.results[0]?.value as MatSnackBarRef<unknown> | undefined)?.dismissWithAction();
    expect(localStorage.getItem(LocalStorageKey.installInstructionRead)).toBe(isTold ? 'true' : null);
  });

  it('names how the client was opened', () => {
    expect(pwa.getAppMode()).toBe('browser');
    vi.stubGlobal('matchMedia', () => ({ matches: true }));
    expect(pwa.getAppMode()).toBe('pwa');
    // The `matchMedia` stub is still in force, so the bridge has to win over it, and so does
    // desktop mode further down.
    const phone = installPhoneBridge();
    expect(pwa.getAppMode()).toBe('cordova');
    phone.remove();
    isMobileModeOn.set(false);
    expect(pwa.getAppMode()).toBe('desktop');
  });
});
