import { makeEnvironmentProviders, type EnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore } from '@ngrx/store';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { appStateFeature } from '../../core/app-state/app-state';
import { AppEffects } from './app.effects';
import { forgetMember } from './forget-member';

/** The root store. Areas add their own slices when they load. */
export function provideAppStore(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideStore(
      {},
      {
        metaReducers: [forgetMember],
        // Slices hold files and dates, which cannot be serialised.
        runtimeChecks: { strictStateSerializability: false, strictActionSerializability: false },
      },
    ),
    provideState(appStateFeature),
    provideEffects(AppEffects),
    typeof ngDevMode === 'undefined' || ngDevMode
      ? provideStoreDevtools({ name: 'Zenlora App Devtools', maxAge: 20 })
      : [],
  ]);
}
