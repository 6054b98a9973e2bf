import { ErrorHandler } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { deviceReady } from '../../core/device/native-app';
import { NativeBridgeService } from '../../core/device/native-bridge.service';
import { AppComponent } from './app.component';
import { appConfig } from './app.config';
import { removeOutline } from './page/remove-outline';
import { AppErrorHandler } from './reports/app-error-handler';
import { StartupFailureComponent } from './root-pages/startup-failure.component';
import { StartupService } from './startup.service';

/** Starts the client and shows the one root page that is due. */
export async function startClient(): Promise<void> {
  try {
    await showRootPage();
  } catch (error) {
    await showFailure(error);
  }
}

async function showRootPage(): Promise<void> {
  // The phone tells only then which app this is, and on that depends what the services are made of.
  await deviceReady();
  const application = await createApplication(appConfig);
  const { injector } = application;
  const page = await injector.get(StartupService).getComponentToBootstrap();
  if (page !== AppComponent) {
    // The other root pages stand alone: no address may open an area behind them.
    injector.get(Router).resetConfig([{ path: '**', children: [] }]);
    removeOutline();
  }
  application.bootstrap(page);
  await injector.get(NativeBridgeService).initDeviceEvents();
}

/** Needs nothing of the client, whose own services may be what failed. */
async function showFailure(error: unknown): Promise<void> {
  const application = await createApplication({ providers: [{ provide: ErrorHandler, useClass: AppErrorHandler }] });
  application.injector.get(ErrorHandler).handleError(error);
  removeOutline();
  application.bootstrap(StartupFailureComponent);
}
