/** What a device says about itself. */
export interface DeviceFacts {
  userAgent: string;
  /** Laid out as for a phone. */
  isMobile: boolean;
  /** Inside the phone app. */
  isNative: boolean;
  /** Opened as an installed web app. */
  isInstalled: boolean;
  /** Model as the phone app reports it, such as "iPhone10,3". */
  model?: string;
  pixelRatio: number;
  screenHeight: number;
}

/** The classes of the page's body by which styles fit themselves to the device. */
export function deviceClasses(device: DeviceFacts): string[] {
  const system = device.userAgent.includes('iPhone') ? /OS .*?((\d+)_\d+(?:_\d+)?)/.exec(device.userAgent) : null;
  const version = Number(system?.[2] ?? 0);
  const model = Number(/^iPhone(\d+)/.exec(device.model ?? '')?.[1] ?? 0);
  const classes = {
    desktop: !device.isMobile,
    mobile: device.isMobile,
    iphone5: version >= 6 && device.pixelRatio >= 2 && [548, 568].includes(device.screenHeight),
    iphone10OrAbove: device.isNative && version > 0 && model >= 10,
    [`iphone_${system?.[1]}`]: version > 0,
    'mobile-ios': version > 0 || (device.isNative && /iPhone|iPad|iPod/.test(device.userAgent)),
    'mobile-native': device.isNative,
    pwa: device.isInstalled,
  };
  return Object.entries(classes).flatMap(([name, applies]) => (applies ? name : []));
}
