import { inject, Service } from '@angular/core';
import { ScriptLoader } from '../browser/script-loader';
import { deploymentSettings } from '../environment/deployment-settings';
import { googleGlobals } from './google-globals';

/** Loads the scripts of Google's API client and of its sign-in. */
@Service()
export class ZnGoogleApiLoaderService {
  private readonly scriptLoader = inject(ScriptLoader);

  load(): Promise<void> {
    return googleGlobals.gapi ? Promise.resolve() : this.scriptLoader.load(deploymentSettings.googleApiUrl);
  }

  getLoadGisScriptPromise(): Promise<void> {
    return this.scriptLoader.load(deploymentSettings.googleIdentityUrl);
  }
}
