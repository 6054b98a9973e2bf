import type { InAppBrowserEvent, PhoneGlobals, PushMessage } from '../core/device/phone-bridge';

export interface PhoneOptions {
  platform?: 'Android' | 'iOS';
  /** Package name of the app; those of the container apps serve many communities. */
  app?: string;
  allowsPush?: boolean;
  pushToken?: string;
  /** Tokens of members who are signed in to the provider's own app. */
  googleToken?: string;
  facebookToken?: string;
  /** What the camera takes; without one the member cancels. */
  picture?: File;
}

/** The hand on the phone: what a member, the push service or the system does to it. */
export interface Phone {
  /** What the client asked of the plugins, such as "badge 3" or "exit". */
  readonly log: string[];
  /** The window that was opened last inside the app. */
  readonly browser: { address: string; visit(address: string): void; fail(code: number): void; close(): void };
  receive(message: PushMessage): void;
  refreshToken(token: string): void;
  pressBack(): void;
  remove(): void;
}

/**
 * Makes the page believe that it runs inside the phone app. It uses nothing outside itself, so that journeys can hand
 * it to the browser: `page.addInitScript(installPhoneBridge, { platform: 'iOS' })`, then `window.phone`.
 */
export function installPhoneBridge(options: PhoneOptions = {}): Phone {
  const { platform = 'Android', app = 'com.example.community', allowsPush = true, pushToken = 'push-token' } = options;
  const log: string[] = [];
  const browserListeners: { name: string; listener: (event: InAppBrowserEvent) => void }[] = [];
  const tell = (name: string, event: InAppBrowserEvent): void =>
    browserListeners.filter((entry) => entry.name === name).forEach(({ listener }) => listener(event));
  let receive: (message: PushMessage) => void = () => undefined;
  let refreshToken: (token: string) => void = () => undefined;

  const browser: Phone['browser'] = {
    address: '',
    visit(url) {
      tell('loadstart', { url });
      tell('loadstop', { url });
    },
    fail: (code) => tell('loaderror', { url: browser.address, code }),
    close() {
      const listeners = browserListeners.splice(0);
      listeners.filter(({ name }) => name === 'exit').forEach(({ listener }) => listener({ url: browser.address }));
    },
  };

  const globals: PhoneGlobals = {
    cordova: {
      platformId: platform.toLowerCase(),
      InAppBrowser: {
        open(address) {
          browserListeners.splice(0);
          browser.address = address;
          return {
            addEventListener: (name, listener) => void browserListeners.push({ name, listener }),
            close: browser.close,
          };
        },
      },
    },
    BuildInfo: { packageName: app, buildType: 'release', version: '1.0.0' },
    device: { uuid: 'device-1', platform },
    FirebasePlugin: {
      hasPermission: (answer) => answer(false),
      grantPermission: (answer) => answer(allowsPush),
      getToken: (answer) => answer(pushToken),
      onTokenRefresh: (answer) => (refreshToken = answer),
      onMessageReceived: (answer) => (receive = answer),
      setBadgeNumber: (count) => log.push(`badge ${count}`),
      clearAllNotifications: () => log.push('clear tray'),
      unregister: () => log.push('unregister push'),
    },
    plugins: {
      googleplus: {
        trySilentLogin: (_, answer, fail) =>
          options.googleToken ? answer({ accessToken: options.googleToken }) : fail(4),
        login: (_, _answer, fail) => fail(12501),
        logout: (answer) => answer('signed out'),
      },
    },
    facebookConnectPlugin: {
      getLoginStatus: (answer) =>
        answer(
          options.facebookToken ? { authResponse: { accessToken: options.facebookToken } } : { status: 'unknown' },
        ),
      login: (_, _answer, fail) => fail({ errorCode: '4201' }),
      logout: (answer) => answer('signed out'),
    },
    AppIconChanger: {
      isSupported: (answer) => answer(true),
      changeIcon({ iconName }, answer) {
        log.push(`icon ${iconName}`);
        answer();
      },
    },
    resolveLocalFileSystemURL: (_, answer) => answer({ file: (open) => open(options.picture!) }),
  };
  Object.assign(globalThis, globals);
  Object.assign(navigator, {
    app: { exitApp: () => log.push('exit') },
    camera: {
      getPicture: (answer: (address: string) => void, fail: (reason: string) => void) =>
        options.picture ? answer('file:///picture') : fail('No Image Selected'),
    },
  });

  // The phone is ready already, and tells everybody who asks.
  const listen = document.addEventListener;
  document.addEventListener = function (this: Document, ...details: Parameters<typeof listen>) {
    listen.apply(this, details);
    if (details[0] === 'deviceready') {
      setTimeout(() => document.dispatchEvent(new Event('deviceready')));
    }
  } as typeof listen;

  const phone: Phone = {
    log,
    browser,
    receive: (message) => receive(message),
    refreshToken: (token) => refreshToken(token),
    pressBack: () => document.dispatchEvent(new Event('backbutton', { cancelable: true })),
    remove() {
      document.addEventListener = listen;
      for (const name of [...Object.keys(globals), 'phone']) {
        Reflect.deleteProperty(globalThis, name);
      }
      Reflect.deleteProperty(navigator, 'app');
      Reflect.deleteProperty(navigator, 'camera');
    },
  };
  return Object.assign(globalThis, { phone }).phone;
}
