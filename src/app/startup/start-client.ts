import { createApplication } from '@angular/platform-browser';
import { NativeBridgeService } from '../../core/device/native-bridge.service';
import { AppInjector } from '../../core/environment/app-injector';
import { appConfig } from './app.config';
import { StartupService } from './startup.service';

/** Starts the client and shows the one root page that is due. */
export async function startClient(): Promise<void> {
  const application = await createApplication(appConfig);
  const { injector } = application;
  AppInjector.injector = injector;
  try {
    application.bootstrap(await injector.get(StartupService).getComponentToBootstrap());
    injector.get(NativeBridgeService).initDeviceEvents();
  } catch (error) {
    console.error(error);
    application.bootstrap((await import('./pages/startup-failure.component')).StartupFailureComponent);
  }
}
