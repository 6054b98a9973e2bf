/*
 * Checks the push service from the plugin's callbacks to the requests and navigations that follow
 * from them. `start` builds a fake phone and a test gateway; the tests then answer the requests by
 * hand and read the plugin calls from `phone.log`. The order of the answers matters, because a
 * device is registered only once the current user is known.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { installPhoneBridge, type Phone, type PhoneOptions } from '../../testing/phone-bridge';
import type { CurrentUser } from '../member/current-user';
import { UsersService } from '../member/users.service';
import { DevicePlatformType, DeviceRegistrationStatus } from './device-registration';
import { NativePushService } from './native-push.service';

describe('NativePushService', () => {
  let phone: Phone;

  // The options decide platform, package name and whether push is allowed, so they must be in
  // place before `initializeDevice()` asks the plugin.
  function start(options: PhoneOptions = {}): NativePushService {
    phone = installPhoneBridge(options);
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    return TestBed.inject(NativePushService);
  }

  afterEach(() => {
    // Fails a test that leaves a request unanswered, which also proves that refused permission
    // registers nothing.
    TestBed.inject(HttpTestingController).verify();
    phone.remove();
  });

  it.each<[PhoneOptions, DevicePlatformType]>([
    [{ platform: 'Android', app: 'com.zenlora.container' }, DevicePlatformType.Android],
    [{ platform: 'iOS', app: 'com.zenlora.container' }, DevicePlatformType.IosContainer],
    [{ platform: 'iOS' }, DevicePlatformType.Ios],
  ])('registers the device of a member: %o', (options, devicePlatformType) => {
    start(options).initializeDevice();
    // The registration is built from this answer, so the token is sent only after it, with 7 as
    // `userId`.
    requestTo('/Account/CurrentUser').flush({ content: { id: 7 } });
    const registration = {
      id: 0,
      deviceUUID: 'device-1',
      deviceRegistrationToken: 'push-token',
      userId: 7,
      devicePlatformType,
      registrationStatus: DeviceRegistrationStatus.LoggedIn,
    };
    // The answer 31 is the id of the stored device; the refreshed token below must carry it
    // instead of 0.
    expect(answer('/device-registration', 31).request.body).toEqual(registration);

    phone.refreshToken('newer');
    expect(answer('/device-registration/register').request.body).toEqual({
      ...registration,
      id: 31,
      deviceRegistrationToken: 'newer',
    });
  });

  it('asks for no token when the member refuses push messages, and tells nobody when it is switched off', () => {
    const push = start({ allowsPush: false });
    push.initializeDevice();
    push.unRegisterPushNotifications();
    expect(phone.log).toEqual(['unregister push']);
  });

  it('opens the page of a tapped message and clears badge, tray and list', () => {
    // Refused permission keeps registration requests out of this test, while messages still arrive
    // because listening does not depend on it.
    start({ platform: 'iOS', allowsPush: false }).initializeDevice();
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    // The list is marked as viewed only for a user with an id.
    TestBed.inject(UsersService).currentUser.set({ id: 7 } as CurrentUser);

    phone.receive({ badge: 3 });
    phone.receive({ tap: 'background', data: '{"url":"groups/12/feed"}' });
    answer('/notification-message/set-all-view/true');
    expect(phone.log).toEqual(['badge 3', 'badge 0', 'clear tray']);
    expect(navigate).toHaveBeenCalledExactlyOnceWith('/groups/12/feed');

    // Unreadable data still clears everything, but gives no path, so the navigation count stays at
    // one.
    phone.receive({ tap: 'background', data: 'no json' });
    answer('/notification-message/set-all-view/true');
    expect(navigate).toHaveBeenCalledOnce();
  });
});
