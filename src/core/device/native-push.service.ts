/*
 * Connects the phone's push plugin with the back end and the router. After permission is given,
 * the current user is loaded, then a token is fetched and the device registered; later tokens
 * update that entry. Incoming messages take a separate path: untapped ones set the badge, tapped
 * ones clear everything and may navigate. `registration` is the state shared by the token
 * callbacks, and without the plugin the public entry points make no plugin calls.
 */
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { failureIsTold } from '../feedback/failure-is-told';
import { quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { UsersService } from '../member/users.service';
import { DevicePlatformType, DeviceRegistrationStatus, type DeviceRegistration } from './device-registration';
import { phone } from './native-app';
import type { PushMessage } from './phone-bridge';
import { ZnContainerAppInfo } from './zn-container-app-info';

/** Push messages of the phone app: registers the device, keeps badge and tray in step, and opens what is tapped. */
@Service()
export class NativePushService {
  private readonly usersService = inject(UsersService);
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);
  private readonly appInfo = inject(ZnContainerAppInfo);

  /**
   * Replaced by a copy at each change and never altered in place, so an object already handed to a
   * request keeps its values. A `userId` of -1 means that no user is known.
   */
  private registration: DeviceRegistration = {
    id: 0,
    deviceUUID: '',
    deviceRegistrationToken: '',
    userId: -1,
    devicePlatformType: DevicePlatformType.Unknown,
    registrationStatus: DeviceRegistrationStatus.LoggedOut,
  };

  /** Call it after every sign-in: the back end then knows whose device this is. */
  initializeDevice(): void {
    const plugin = phone.FirebasePlugin;
    plugin?.hasPermission((hasPermission) => {
      if (hasPermission) {
        this.registerForPush();
      } else {
        // The member is asked only when permission is still lacking; a refusal ends the matter
        // without a request.
        plugin.grantPermission((isGranted) => isGranted && this.registerForPush());
      }
    });
    // Registered whatever the permission turns out to be, and empty messages are dropped.
    plugin?.onMessageReceived((message) => message && this.handleMessage(message));
  }

  resetNotificationsStack(): void {
    this.setBadgeNumber(0);
    // The back end's list belongs to a user, so it is left alone when nobody is signed in; badge
    // and tray are cleared either way.
    if (this.usersService.currentUser()?.id) {
      this.setAllViewByValue(true).subscribe({ error: failureIsTold });
    }
    phone.FirebasePlugin?.clearAllNotifications();
  }

  /** Messages no longer reach the device. The back end is not told. */
  unRegisterPushNotifications(): void {
    if (phone.FirebasePlugin) {
      phone.FirebasePlugin.unregister();
      this.registration = { ...this.registration, registrationStatus: DeviceRegistrationStatus.LoggedOut };
    }
  }

  /**
   * Answers the id under which the device is stored, which `registerForPush()` keeps for later
   * updates.
   */
  registerDevice(registration: DeviceRegistration): Observable<number> {
    return this.znApiService.post('/device-registration', registration, quietly);
  }

  upsertRegisteredDevice(registration: DeviceRegistration): Observable<unknown> {
    return this.znApiService.post('/device-registration/register', registration, quietly);
  }

  setAllViewByValue(isViewed: boolean): Observable<unknown> {
    return this.znApiService.post(`/notification-message/set-all-view/${isViewed}`, {}, quietly);
  }

  /**
   * Runs only from the permission callbacks of an existing plugin, which is why the `!` holds.
   */
  private registerForPush(): void {
    const plugin = phone.FirebasePlugin!;
    this.usersService.getCurrentUser().subscribe({
      // Both token callbacks are set up in here, so no token is sent before its user is known.
      // Each run starts again with id 0, as the device may now belong to someone else.
      next: (user) => {
        this.registration = {
          id: 0,
          deviceUUID: phone.device?.uuid ?? '',
          deviceRegistrationToken: '',
          userId: user?.id ?? -1,
          devicePlatformType: this.getPlatformType(),
          registrationStatus: DeviceRegistrationStatus.LoggedIn,
        };
        plugin.getToken((token) => {
          if (token) {
            this.registration = { ...this.registration, deviceRegistrationToken: token };
            this.registerDevice(this.registration).subscribe({
              // Spreads the current registration and not the one that was sent, so a token
              // refreshed while the request ran is kept.
              next: (id) => (this.registration = { ...this.registration, id }),
              error: failureIsTold,
            });
          }
        });
        // A refreshed token goes out with the id known by then: after an answer of 31, the update
        // carries `id: 31`.
        plugin.onTokenRefresh((token) => {
          if (token) {
            this.registration = { ...this.registration, deviceRegistrationToken: token };
            this.upsertRegisteredDevice(this.registration).subscribe({ error: failureIsTold });
          }
        });
      },
      error: failureIsTold,
    });
  }

  private handleMessage({ tap, badge, data }: PushMessage): void {
    if (!tap) {
      // A message without a badge count sets the badge to 0.
      this.setBadgeNumber(badge ?? 0);
      return;
    }
    this.resetNotificationsStack();
    // `{"url":"groups/12/feed"}` leads to `/groups/12/feed`; without a path the app stays on its
    // page.
    const path = pathIn(data);
    if (path) {
      void this.router.navigateByUrl(`/${path}`);
    }
  }

  private setBadgeNumber(count: number): void {
    // The badge is set on iOS alone, in a container app or not; on other platforms the count is
    // dropped.
    if ([DevicePlatformType.Ios, DevicePlatformType.IosContainer].includes(this.getPlatformType())) {
      phone.FirebasePlugin?.setBadgeNumber(count);
    }
  }

  private getPlatformType(): DevicePlatformType {
    switch (phone.device?.platform) {
      case 'Android':
        return DevicePlatformType.Android;
      case 'iOS':
        // The package name is read only on iOS, since `isContainer()` throws when the build
        // information is absent.
        return this.appInfo.isContainer() ? DevicePlatformType.IosContainer : DevicePlatformType.Ios;
      default:
        return DevicePlatformType.Unknown;
    }
  }
}

/**
 * Text that is not JSON gives undefined instead of an exception in the plugin's callback, and `?.`
 * covers the valid JSON text `null`.
 */
function pathIn(data = ''): string | undefined {
  try {
    return (JSON.parse(data) as { url?: string } | null)?.url;
  } catch {
    return undefined;
  }
}
