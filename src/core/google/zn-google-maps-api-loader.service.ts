import { inject, Service, signal } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ScriptLoader } from '../browser/script-loader';
import { deploymentSettings } from '../environment/deployment-settings';
import { ZnApiService } from '../gateway/zn-api.service';

const CALLBACK = 'onMapsReady';

/** Loads the maps library, with its places, as soon as the first page needs it. */
@Service()
export class ZnGoogleMapsApiLoaderService {
  private readonly scriptLoader = inject(ScriptLoader);
  private readonly znApiService = inject(ZnApiService);
  private readonly loaded = new BehaviorSubject(false);
  private readonly failed = signal(false);

  readonly isApiLoaded$ = this.loaded.asObservable();
  readonly hasFailed = this.failed.asReadonly();

  constructor() {
    // The library is complete only when it calls back, some time after its script has run.
    Object.assign(globalThis, {
      [CALLBACK]: () => this.loaded.next(true),
      // The name that the library calls when it refuses the key.
      gm_authFailure: () => this.failed.set(true),
    });
    this.load();
  }

  /** Tries again after a failure. */
  load(): void {
    const query = new URLSearchParams({
      key: this.znApiService.googleApiKey,
      language: 'en',
      libraries: 'places',
      callback: CALLBACK,
    });
    this.failed.set(false);
    this.scriptLoader.load(`${deploymentSettings.googleMapsUrl}?${query}`).catch((error: unknown) => {
      console.error('google maps api cannot be loaded', error);
      this.failed.set(true);
    });
  }
}
