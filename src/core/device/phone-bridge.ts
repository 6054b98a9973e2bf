type Answer<T = unknown> = (answer: T) => void;

/** A browser window inside the app. Its events tell the address that a page was loaded from. */
export interface InAppBrowserWindow {
  addEventListener(name: 'loadstart' | 'loadstop' | 'loaderror' | 'exit', listener: Answer<InAppBrowserEvent>): void;
  close(): void;
}

export interface InAppBrowserEvent {
  url: string;
  /** Set for pages that failed to load. */
  code?: number;
}

export interface PushMessage {
  /** Set when the member opened the app by tapping the notification. */
  tap?: unknown;
  badge?: number;
  /** JSON text; its `url` is a path of the client without the leading slash. */
  data?: string;
}

export interface PushPlugin {
  hasPermission(answer: Answer<boolean>): void;
  grantPermission(answer: Answer<boolean>, failure?: Answer): void;
  getToken(answer: Answer<string | null>, failure?: Answer): void;
  onTokenRefresh(answer: Answer<string | null>, failure?: Answer): void;
  onMessageReceived(answer: Answer<PushMessage | null>, failure?: Answer): void;
  setBadgeNumber(count: number): void;
  clearAllNotifications(): void;
  unregister(): void;
}

export interface GoogleSignInPlugin {
  trySilentLogin(options: GoogleSignInOptions, answer: Answer<GoogleSignIn>, failure: Answer): void;
  login(options: GoogleSignInOptions, answer: Answer<GoogleSignIn>, failure: Answer): void;
  logout(answer: Answer, failure?: Answer): void;
}

export interface GoogleSignInOptions {
  scopes: string;
  offline: boolean;
}

export interface GoogleSignIn {
  accessToken?: string;
}

export interface FacebookSignInPlugin {
  getLoginStatus(answer: Answer<FacebookSignIn>, failure: Answer): void;
  login(permissions: string[], answer: Answer<FacebookSignIn>, failure: Answer): void;
  logout(answer: Answer, failure: Answer): void;
}

export interface FacebookSignIn {
  status?: string;
  authResponse?: { accessToken?: string };
}

export interface CameraOptions {
  correctOrientation: boolean;
  saveToPhotoAlbum: boolean;
  /** 1 answers the picture's address, 0 its data. */
  destinationType: number;
}

export interface DeviceFileEntry {
  file(answer: Answer<File>, failure: Answer): void;
}

export interface IconChangerPlugin {
  isSupported(answer: Answer<boolean>): void;
  changeIcon(
    options: { iconName: string; suppressUserNotification: boolean },
    answer: () => void,
    failure: Answer,
  ): void;
}

/** What the phone app puts on the page: the bridge object and its plugins. In a browser all of it is missing. */
export interface PhoneGlobals {
  cordova?: {
    platformId: string;
    InAppBrowser: { open(address: string, target: string, options: string): InAppBrowserWindow };
  };
  BuildInfo?: { packageName: string; buildType: string; version: string };
  device?: { uuid: string; platform: string; model?: string };
  FirebasePlugin?: PushPlugin;
  facebookConnectPlugin?: FacebookSignInPlugin;
  plugins?: { googleplus?: GoogleSignInPlugin };
  AppIconChanger?: IconChangerPlugin;
  navigator?: {
    app?: { exitApp(): void };
    camera?: { getPicture(answer: Answer<string>, failure: Answer, options: CameraOptions): void };
  };
  resolveLocalFileSystemURL?(address: string, answer: Answer<DeviceFileEntry>, failure: Answer): void;
}
