import { inject, makeEnvironmentProviders, type EnvironmentProviders } from '@angular/core';
import { isNativeApp } from '../../../core/device/native-app';
import { AppInfoProvider } from '../../../core/environment/app-info-provider';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { BrowserAppInfoProvider } from './browser-app-info-provider';
import { ContainerAppInfoProvider } from './container-app-info-provider';
import { LocalEnvironment } from './local-environment';
import { ResolverEnvironment } from './resolver-environment';

/** Who the client is and where its servers are: in a browser, in a customer's phone app, in the app of many customers. */
export function provideEnvironment(): EnvironmentProviders {
  return makeEnvironmentProviders([
    {
      provide: AppInfoProvider,
      useFactory: () => (isNativeApp() ? new ContainerAppInfoProvider() : new BrowserAppInfoProvider()),
    },
    {
      provide: ZnEnvironment,
      useFactory: () => (inject(AppInfoProvider).isContainer() ? new ResolverEnvironment() : new LocalEnvironment()),
    },
  ]);
}
