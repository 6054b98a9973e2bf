import { OperatingSystem } from '../environment/operating-system';

export enum BrowserKind {
  Safari = 0,
  Chrome = 1,
  Firefox = 2,
  Ie = 3,
  Edge = 4,
  MobileSafari = 5,
  ChromeWebView = 6,
}

export enum DeviceKind {
  console = 0,
  mobile = 1,
  tablet = 2,
  smarttv = 3,
  wearable = 4,
  embedded = 5,
}

type Names = readonly (readonly [name: string, pattern: RegExp])[];

// Each browser also names those that it resembles, so the order matters. The pattern's group is the version.
const browsers: Names = [
  ['Edge', /Edg(?:e|A|iOS)?\/([\d.]+)/],
  ['IE', /(?:MSIE |Trident.*rv:)([\d.]+)/],
  ['Firefox', /(?:Firefox|FxiOS)\/([\d.]+)/],
  ['Chrome WebView', /; wv\).*Chrome\/([\d.]+)/],
  ['Chrome', /(?:Chrome|CriOS)\/([\d.]+)/],
  ['Mobile Safari', /Version\/([\d.]+).*Mobile.*Safari/],
  ['Safari', /Version\/([\d.]+).*Safari/],
];
const systems: Names = [
  ['iOS', /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/],
  ['Android', /Android ([\d.]+)/],
  ['Windows', /Windows(?: NT)? ([\d.]+)/],
  ['Mac OS', /Mac OS X ([\d_.]+)/],
  ['Linux', /Linux()/],
];
const devices: Names = [
  ['console', /PlayStation|Xbox|Nintendo/],
  ['smarttv', /\bTV\b|SmartTV|SMART-TV/],
  ['wearable', /Watch/],
  ['tablet', /iPad|Tablet|Android(?!.*Mobile)/],
  ['mobile', /Mobi|iPhone|iPod/],
];

/** Which browser, system and kind of device the client runs on, as the browser says. */
export class BrowserHelper {
  private static readonly userAgent = globalThis.navigator?.userAgent ?? '';

  static readonly isSafari = this.hasSameBrowser(BrowserKind.Safari) || this.hasSameBrowser(BrowserKind.MobileSafari);
  static readonly isSafariOrMobileChrome =
    this.isSafari ||
    (this.hasSameBrowser(BrowserKind.Chrome) &&
      (this.hasSameDeviceType(DeviceKind.mobile) || this.hasSameDeviceType(DeviceKind.tablet)));
  static readonly isIos = this.hasSameOperationSystem(OperatingSystem.iOS);

  static getBrowserName(): string | undefined {
    return find(browsers, this.userAgent)?.name;
  }

  static getBrowserVersion(): string | undefined {
    return find(browsers, this.userAgent)?.version;
  }

  static getOperationSystemName(): string | undefined {
    return find(systems, this.userAgent)?.name;
  }

  static getOperationSystemVersion(): string | undefined {
    return find(systems, this.userAgent)?.version?.replaceAll('_', '.');
  }

  /** Nothing on a desktop. */
  static getDeviceType(): string | undefined {
    return find(devices, this.userAgent)?.name;
  }

  static hasSameBrowser(kind: BrowserKind): boolean {
    return isSame(this.getBrowserName(), BrowserKind[kind]);
  }

  static hasSameOperationSystem(system: OperatingSystem): boolean {
    return isSame(this.getOperationSystemName(), OperatingSystem[system]);
  }

  static hasSameDeviceType(kind: DeviceKind): boolean {
    return isSame(this.getDeviceType(), DeviceKind[kind]);
  }
}

function find(names: Names, userAgent: string): { name: string; version: string | undefined } | undefined {
  for (const [name, pattern] of names) {
    const match = pattern.exec(userAgent);
    if (match) {
      return { name, version: match[1] };
    }
  }
  return undefined;
}

function isSame(name: string | undefined, kind: string | undefined): boolean {
  return name?.replace(/\s/g, '').toLowerCase() === kind?.toLowerCase();
}
