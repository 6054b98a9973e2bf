import { DOCUMENT } from '@angular/common';
import { inject, Injector, Service } from '@angular/core';
import { fromEvent } from 'rxjs';
import { LayersService } from '../navigation/layers.service';
import { RoutingStateService } from '../navigation/routing-state.service';
import { deviceReady, isNativeApp, phone } from './native-app';

/** The bridge to the phone app around the client: whether there is one, and what the device reports. */
@Service()
export class NativeBridgeService {
  private readonly injector = inject(Injector);
  private readonly document = inject(DOCUMENT);
  private whenReady?: Promise<void>;

  readonly window = phone;
  readonly onBackButton = fromEvent(this.document, 'backbutton');

  get isNativeApp(): boolean {
    return isNativeApp();
  }

  ready(): Promise<void> {
    return (this.whenReady ??= deviceReady());
  }

  /** Takes over the back button; start-up calls it once the first page is shown. */
  async initDeviceEvents(): Promise<void> {
    await this.ready();
    this.onBackButton.subscribe((event) => this.onBackClicked(event));
  }

  private onBackClicked(event: Event): void {
    event.preventDefault();
    // Start-up needs the bridge before the environment is filled, layers and history only after it.
    if (this.injector.get(LayersService).closeUpper()) {
      return;
    }
    const routingState = this.injector.get(RoutingStateService);
    if (routingState.isUnderThanOneState()) {
      this.window.navigator?.app?.exitApp();
    } else {
      routingState.back();
    }
  }
}
