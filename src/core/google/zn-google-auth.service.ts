import { inject, Service } from '@angular/core';
import { ZnApiService } from '../gateway/zn-api.service';
import { googleGlobals, type GoogleTokenClient } from './google-globals';

const CALENDAR_SCOPE = 'https://www.googleapis.com/auth/calendar.events';

/** Asks the member to let the client write into their Google Calendar. */
@Service()
export class ZnGoogleAuthService {
  private readonly znApiService = inject(ZnApiService);
  private tokenClient?: GoogleTokenClient;
  private refuse: (answer: object) => void = () => undefined;

  /** Needs Google's sign-in script. */
  initToken(): void {
    this.tokenClient = googleGlobals.google!.accounts!.oauth2.initTokenClient({
      client_id: this.znApiService.googleClientId,
      scope: CALENDAR_SCOPE,
      prompt: 'consent',
      callback: () => undefined,
      error_callback: (error) => this.refuse(error),
    });
  }

  /** Opens Google's consent window. Rejects when the member refuses or closes it. */
  getToken(): Promise<void> {
    return new Promise((resolve, reject) => {
      this.refuse = (answer) => reject(new Error('The calendar stays closed.', { cause: answer }));
      this.tokenClient!.callback = (answer) => (answer.error === undefined ? resolve() : this.refuse(answer));
      this.tokenClient!.requestAccessToken();
    });
  }
}
