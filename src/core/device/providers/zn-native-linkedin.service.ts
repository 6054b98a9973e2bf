/*
 * Signs in to LinkedIn in two steps: an in-app window yields a code, then the back end answers
 * that code with a token.
 */
import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ZnEnvironment } from '../../environment/zn-environment';
import { ZnApiService } from '../../gateway/zn-api.service';
import { authorize } from './oauth-window';

export interface LinkedinToken {
  access_token?: string;
}

/** LinkedIn has no plugin: its authorisation page gives a code that the back end trades for a token. */
@Service()
export class ZnNativeLinkedinService {
  private readonly environment = inject(ZnEnvironment);
  private readonly znApiService = inject(ZnApiService);

  /**
   * Rejects when the window is closed early or the state does not match; no request is sent then.
   */
  async login(): Promise<LinkedinToken | null> {
    const code = await authorize({
      authorizeUrl: 'https://www.linkedin.com/oauth/v2/authorization',
      clientId: this.environment.linkedinApiKey,
      scope: this.environment.linkedinAuthScope,
      redirectUri: 'http://localhost/callback',
    });
    const path = `/social-linkedin/get-token?authCode=${encodeURIComponent(code)}`;
    // A request that completes without a value gives null instead of rejecting.
    return firstValueFrom(this.znApiService.get<LinkedinToken | null>(path), { defaultValue: null });
  }

  /**
   * Nothing is kept here, so there is nothing to end.
   */
  logout(): Promise<void> {
    return Promise.resolve();
  }
}
