import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injector, Service } from '@angular/core';
import { SwPush } from '@angular/service-worker';
import { firstValueFrom, map, type Observable } from 'rxjs';
import { MobileService } from '../device/mobile.service';
import { isNativeApp } from '../device/native-app';
import { BuiltInEnvironment } from '../environment/built-in-environment';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { MemberScope } from '../member/member-scope';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import type { PushMessageRequest, PushNotification, PushNotificationAction } from './push-notification';

declare global {
  interface Window {
    /** The browser's offer to install the client, held back by the host page. */
    deferredInstallPrompt?: { prompt(): unknown };
  }
  interface Navigator {
    /** Known on phones and tablets of one maker only: whether the page was opened from the home screen. */
    standalone?: boolean;
  }
}

/** How long an offer to receive notifications rests after "later". */
const POSTPONEMENT = 7 * 24 * 60 * 60 * 1000;

/** What the client needs of the browser as an installed application: web push, installing, staying awake. */
@Service()
export class PwaService {
  private readonly injector = inject(Injector);
  private readonly swPush = inject(SwPush);
  private readonly znApiService = inject(ZnApiService);
  private readonly mobileService = inject(MobileService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly window = inject(DOCUMENT).defaultView;
  private wasInstallPromptShown = false;
  private wakeLock?: WakeLockSentinel;

  constructor() {
    // The next one to use this browser must not read what was meant for this member.
    inject(MemberScope).ended$.subscribe(() => {
      this.endSubscription();
      this.closeNotifications().catch(() => undefined);
    });
  }

  /** Asks the member for permission when needed. Whatever goes wrong, the caller gets nothing and no failure. */
  async subscribeToNotifications(notification?: PushNotification): Promise<unknown> {
    if (!this.isServiceWorkerEnabled()) {
      return undefined;
    }
    try {
      const subscription = await this.swPush.requestSubscription({
        serverPublicKey: BuiltInEnvironment.vapidPublicKey,
      });
      const body = {
        key: base64(subscription.getKey?.('p256dh')),
        authSecret: base64(subscription.getKey?.('auth')),
        endpoint: subscription.endpoint,
        notification,
      };
      if (subscription.endpoint) {
        this.znLocalStorageService.set(LocalStorageKey.pushNotificationSubscription, subscription.endpoint);
      }
      return await firstValueFrom(this.znApiService.post('/pwa/subscribe', body, quietly), { defaultValue: undefined });
    } catch {
      return undefined;
    }
  }

  unsubscribe(): void {
    const endPoint = this.znLocalStorageService.get(LocalStorageKey.pushNotificationSubscription);
    if (!endPoint) {
      return;
    }
    this.znApiService.post('/pwa/unsubscribe', { endPoint }, quietly).subscribe({
      next: () => this.endSubscription(),
      // "False" answers as well: the back end had no such subscription any more.
      error: ({ data }: { data?: unknown }) => data === false && this.endSubscription(),
    });
  }

  /** Signing out ended the subscription; whoever signs in where notifications are allowed gets their own. */
  async resumeNotifications(): Promise<void> {
    const isSubscribed = this.znLocalStorageService.get(LocalStorageKey.pushNotificationSubscription) !== null;
    if (!isSubscribed && this.getPermission() === 'granted') {
      await this.subscribeToNotifications();
    }
  }

  sendNotification(message: PushMessageRequest): Observable<unknown> {
    return this.znApiService.post('/pwa/notify', message);
  }

  createNotification(
    title: string,
    body: string,
    icon: string,
    actions: PushNotificationAction[] = [],
  ): PushNotification {
    return { title, body, icon, vibrate: [100, 50, 100], data: { dateOfArrival: Date.now() }, actions };
  }

  checkSubscription(): Observable<boolean> {
    return this.swPush.subscription.pipe(map((subscription) => subscription !== null));
  }

  /** The member has neither allowed nor blocked notifications. */
  hasDefaultPermission(): boolean {
    return this.getPermission() === 'default';
  }

  isNotificationPostpone(): boolean {
    const stored = this.znLocalStorageService.get(LocalStorageKey.notificationPostponeTime);
    return Date.now() - (parseInt(stored ?? '', 10) || 0) < POSTPONEMENT;
  }

  isServiceWorkerEnabled(): boolean {
    return this.swPush.isEnabled;
  }

  /** That waits until the first page is complete, and so does the answer. */
  async isServiceWorkerRegistered(): Promise<boolean> {
    return Boolean(await navigator.serviceWorker.ready);
  }

  /** Offers once to install the client on a phone. The instruction waits for a page without another banner. */
  showInstallPrompt(isBannerShown: boolean): void {
    const isOffered = this.znApiService.isProgressiveWebAppEnabled && !isNativeApp();
    if (!isOffered || !this.mobileService.isMobileModeOn() || this.wasInstallPromptShown) {
      return;
    }
    this.wasInstallPromptShown = true;
    this.window?.deferredInstallPrompt?.prompt();
    // Only browsers that leave installing to their share menu know this flag.
    if (!isBannerShown && this.window?.navigator.standalone === false) {
      void import('./install-instruction').then((m) => m.tellHowToInstall(this.injector));
    }
  }

  /** How the client was opened, as the platform's analytics name it. */
  getAppMode(): 'desktop' | 'cordova' | 'pwa' | 'browser' {
    if (!this.mobileService.isMobileModeOn()) {
      return 'desktop';
    }
    if (isNativeApp()) {
      return 'cordova';
    }
    return this.isPWAMode() ? 'pwa' : 'browser';
  }

  isPWAMode(): boolean {
    const isStandalone = this.window?.matchMedia?.('(display-mode: standalone)').matches;
    return Boolean(this.window?.navigator.standalone || isStandalone);
  }

  /** Keeps the screen on, for the length of a video call. */
  async keepAwake(): Promise<void> {
    try {
      this.wakeLock = await this.window?.navigator.wakeLock?.request('screen');
    } catch (error) {
      this.report(error);
    }
  }

  async releaseWakeLock(): Promise<void> {
    const { wakeLock } = this;
    this.wakeLock = undefined;
    try {
      await wakeLock?.release();
    } catch (error) {
      this.report(error);
    }
  }

  private getPermission(): NotificationPermission | undefined {
    return this.window && 'Notification' in this.window ? Notification.permission : undefined;
  }

  private endSubscription(): void {
    if (this.znLocalStorageService.remove(LocalStorageKey.pushNotificationSubscription)) {
      // It fails when the browser has dropped the subscription by itself.
      this.swPush.unsubscribe().catch(() => undefined);
    }
  }

  private async closeNotifications(): Promise<void> {
    const registration = await this.window?.navigator.serviceWorker?.getRegistration();
    (await registration?.getNotifications())?.forEach((notification) => notification.close());
  }

  /** A call goes on whether or not the screen stays on, so this only reaches the logs. */
  private report(error: unknown): void {
    this.injector.get(ErrorHandler).handleError(new Error('Error occurred', { cause: error }));
  }
}

function base64(bytes: ArrayBuffer | null | undefined): string {
  return btoa(String.fromCharCode(...new Uint8Array(bytes ?? new ArrayBuffer())));
}
