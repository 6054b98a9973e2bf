/*
 * Drives the back button, the container app's id and the camera through a fake phone bridge. Each
 * test installs its own bridge with the options it needs and keeps it in the shared `phone`, which
 * is removed afterwards so that its globals do not reach the next test. The services read those
 * globals when they are called, so the bridge has to be installed before a service is used.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { installPhoneBridge, type Phone, type PhoneOptions } from '../../testing/phone-bridge';
import { LayersService } from '../navigation/layers.service';
import { RoutingStateService } from '../navigation/routing-state.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { NativeBridgeService } from './native-bridge.service';
import { ZnContainerAppInfo } from './zn-container-app-info';
import { ZnNativeCameraService } from './zn-native-camera.service';

describe('inside the phone app', () => {
  // Bare mocks, so that each press can be told which place in the history it meets. Unset,
  // `isUnderThanOneState` would give undefined and lead to `back`.
  const routingState = { isUnderThanOneState: vi.fn(), back: vi.fn() };
  let phone: Phone;

  beforeEach(() =>
    TestBed.configureTestingModule({ providers: [{ provide: RoutingStateService, useValue: routingState }] }),
  );
  afterEach(() => phone.remove());

  it('closes what lies over the page, then goes back one page, and leaves the app on the first one', async () => {
    phone = installPhoneBridge();
    const bridge = TestBed.inject(NativeBridgeService);
    // The same promise object twice shows that the wait for the device is kept and not begun
    // again.
    expect(bridge.ready()).toBe(bridge.ready());
    await bridge.initDeviceEvents();

    const close = vi.fn();
    const endLayer = TestBed.inject(LayersService).add(close);
    phone.pressBack();
    expect(close).toHaveBeenCalledOnce();
    expect(routingState.back).not.toHaveBeenCalled();
    // With the layer ended, `closeUpper()` has nothing left to close and the next press reaches
    // the history.
    endLayer();

    routingState.isUnderThanOneState.mockReturnValue(false);
    phone.pressBack();
    expect(routingState.back).toHaveBeenCalledOnce();
    expect(phone.log).toEqual([]);

    routingState.isUnderThanOneState.mockReturnValue(true);
    phone.pressBack();
    // The count still stands at one from the press before, so leaving the app did not go back as
    // well.
    expect(routingState.back).toHaveBeenCalledOnce();
    expect(phone.log).toEqual(['exit']);
  });

  // The columns are package name, stored choice, force and expected id. `com.larkmoor.app` is not
  // in the container list, so its stored choice is ignored; for `com.zenlora.container` the stored
  // `app_id` wins until force is true.
  it.each([
    ['a customer’s own app', 'com.larkmoor.app', '{"app_id":"chosen"}', false, 'com.larkmoor.app'],
    ['a container app', 'com.zenlora.container', '{"app_id":"chosen"}', false, 'chosen'],
    ['a container app without a choice', 'com.zenlora.container', '', false, undefined],
    ['a container app itself', 'com.zenlora.container', '{"app_id":"chosen"}', true, 'com.zenlora.container'],
  ])('knows the platform of %s', async (_, app, institution, force, appId) => {
    phone = installPhoneBridge({ app });
    localStorage.setItem(LocalStorageKey.containerCustomer, institution);
    expect(await TestBed.inject(ZnContainerAppInfo).getAppId(force)).toEqual({ appId });
    localStorage.removeItem(LocalStorageKey.containerCustomer);
  });

  it('hands over a picture of the camera, or the reason why there is none', async () => {
    // 86,400,000 milliseconds are one day after the epoch, hence the 2 January 1970 expected
    // below.
    const picture = new File(['pixels'], 'lake.jpg', { type: 'image/jpeg', lastModified: 86_400_000 });
    const options: PhoneOptions = { picture };
    phone = installPhoneBridge(options);
    const camera = TestBed.inject(ZnNativeCameraService);
    expect(camera.useNativeCamera).toBe(true);

    const file = await firstValueFrom(camera.getPictureFromDevice());
    expect(file).toMatchObject({ name: 'lake.jpg', type: 'image/jpeg', lastModifiedDate: new Date('1970-01-02') });
    expect(file.size).toBe(picture.size);

    vi.spyOn(console, 'error').mockReturnValue();
    // The installed bridge shares this object, so the next request for a picture finds none
    // without a new installation.
    delete options.picture;
    await expect(firstValueFrom(camera.getPictureFromDevice())).rejects.toBe('No Image Selected');
  });
});
