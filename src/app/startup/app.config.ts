/*
 * Gathers the providers for the root of the application: error handling, HTTP, the environment,
 * the router, the store and the service worker. `LayersService` is injected by an initializer, so
 * it exists from the start even if nothing else has asked for it yet.
 */
import { provideHttpClient } from '@angular/common/http';
import {
  ErrorHandler,
  inject,
  isDevMode,
  provideBrowserGlobalErrorListeners,
  provideEnvironmentInitializer,
  type ApplicationConfig,
} from '@angular/core';
import {
  provideRouter,
  TitleStrategy,
  withInMemoryScrolling,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { LayersService } from '../../core/navigation/layers.service';
import { provideKitDefaults } from '../../shared/kit-defaults';
import { routes } from '../app.routes';
import { provideAppStore } from '../store/provide-app-store';
import { provideEnvironment } from './environment/provide-environment';
import { handleNavigationError } from './navigation-errors';
import { PageTitleStrategy } from './page/page-title.strategy';
import { AppErrorHandler } from './reports/app-error-handler';
import { whenQuiet } from './when-quiet';

/**
 * The global listeners pass uncaught window errors and rejected promises to the `ErrorHandler`
 * provided next to them. In the router, `always` lets child routes read their parents' parameters,
 * `reload` runs a navigation to the current address again, and `computed` restores the place in
 * the history after a cancelled one.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideEnvironmentInitializer(() => void inject(LayersService)),
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    provideHttpClient(),
    provideEnvironment(),
    provideRouter(
      routes,
      withRouterConfig({
        paramsInheritanceStrategy: 'always',
        onSameUrlNavigation: 'reload',
        canceledNavigationResolution: 'computed',
      }),
      withInMemoryScrolling({ anchorScrolling: 'enabled' }),
      withNavigationErrorHandler(handleNavigationError),
    ),
    { provide: TitleStrategy, useClass: PageTitleStrategy },
    provideAppStore(),
    provideKitDefaults(),
    provideServiceWorker('zn-service-worker.js', {
      enabled: !isDevMode(),
      registrationStrategy: whenQuiet,
    }),
  ],
};
