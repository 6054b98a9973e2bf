import { provideHttpClient } from '@angular/common/http';
import { ErrorHandler, inject, isDevMode, provideBrowserGlobalErrorListeners, type ApplicationConfig } from '@angular/core';
import { provideRouter, withInMemoryScrolling, withRouterConfig } from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { isNativeApp } from '../../core/device/native-app';
import { AppInfoProvider } from '../../core/environment/app-info-provider';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { provideKitDefaults } from '../../shared/kit-defaults';
import { routes } from '../app.routes';
import { provideAppStore } from '../store/provide-app-store';
import { AppErrorHandler } from './app-error-handler';
import { BrowserAppInfoProvider } from './environment/browser-app-info-provider';
import { ContainerAppInfoProvider } from './environment/container-app-info-provider';
import { LocalEnvironment } from './environment/local-environment';
import { ResolverEnvironment } from './environment/resolver-environment';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    provideHttpClient(),
    provideRouter(
      routes,
      withRouterConfig({ paramsInheritanceStrategy: 'always', onSameUrlNavigation: 'reload' }),
      withInMemoryScrolling({ anchorScrolling: 'enabled' }),
    ),
    provideAppStore(),
    provideKitDefaults(),
    provideServiceWorker('zn-service-worker.js', {
      enabled: !isDevMode(),
      registrationStrategy: 'registerImmediately',
    }),
    {
      provide: AppInfoProvider,
      useFactory: () => (isNativeApp() ? new ContainerAppInfoProvider() : new BrowserAppInfoProvider()),
    },
    {
      provide: ZnEnvironment,
      useFactory: () => (inject(AppInfoProvider).isContainer() ? new ResolverEnvironment() : new LocalEnvironment()),
    },
  ],
};
