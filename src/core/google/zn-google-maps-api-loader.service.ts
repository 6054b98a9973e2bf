import { inject, Service } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ScriptLoader } from '../browser/script-loader';
import { deploymentSettings } from '../environment/deployment-settings';
import { ZnApiService } from '../gateway/zn-api.service';

const CALLBACK = 'onMapsReady';

/** Loads the maps library, with its places, as soon as the first page needs it. */
@Service()
export class ZnGoogleMapsApiLoaderService {
  private readonly loaded = new BehaviorSubject(false);

  readonly isApiLoaded$ = this.loaded.asObservable();

  constructor() {
    const query = new URLSearchParams({
      key: inject(ZnApiService).googleApiKey,
      language: 'en',
      libraries: 'places',
      callback: CALLBACK,
    });
    // The library is complete only when it calls back, some time after its script has run.
    Object.assign(globalThis, { [CALLBACK]: () => this.loaded.next(true) });
    inject(ScriptLoader)
      .load(`${deploymentSettings.googleMapsUrl}?${query}`)
      .catch((error: unknown) => console.error('google maps api cannot be loaded', error));
  }
}
