import { deviceClasses, type DeviceFacts } from './device-classes';

const desktop: DeviceFacts = {
  userAgent: 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)',
  isMobile: false,
  isNative: false,
  isInstalled: false,
  pixelRatio: 2,
  screenHeight: 900,
};
const phone: DeviceFacts = {
  ...desktop,
  userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 14_4_2 like Mac OS X)',
  isMobile: true,
};

it.each<[string, DeviceFacts, string[]]>([
  ['a desktop', desktop, ['desktop']],
  ['a phone’s browser', phone, ['mobile', 'iphone_14_4_2', 'mobile-ios']],
  [
    'the phone app',
    { ...phone, isNative: true, model: 'iPhone10,3' },
    ['mobile', 'iphone10OrAbove', 'iphone_14_4_2', 'mobile-ios', 'mobile-native'],
  ],
  ['an installed web app', { ...desktop, isInstalled: true }, ['desktop', 'pwa']],
])('gives %s its classes', (_, device, classes) => expect(deviceClasses(device)).toEqual(classes));
