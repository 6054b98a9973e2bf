export interface GoogleTokenResponse {
  access_token?: string;
  error?: string;
}

export interface GoogleTokenClient {
  callback: (response: GoogleTokenResponse) => void;
  requestAccessToken(): void;
}

export interface GoogleTokenClientOptions {
  client_id: string;
  scope: string;
  prompt: string;
  callback: GoogleTokenClient['callback'];
  /** Called when the member closes the consent window. */
  error_callback: (error: { type: string }) => void;
}

/** An event as the calendar takes it; the invitation page fills it. */
export interface GoogleCalendarEvent {
  summary?: string;
  conferenceData?: unknown;
  [field: string]: unknown;
}

export interface GoogleCalendarAnswer {
  result?: unknown;
  error?: unknown;
}

/** What Google's API client and its sign-in put on the page once they are loaded. */
export interface GoogleGlobals {
  gapi?: {
    load(modules: string, options: { callback: () => void; onerror: (error: unknown) => void }): void;
    client: {
      init(settings: object): Promise<void>;
      load(discoveryUrl: string): Promise<void>;
      calendar: {
        events: { insert(request: Record<string, unknown>): PromiseLike<GoogleCalendarAnswer> };
      };
    };
  };
  google?: { accounts?: { oauth2: { initTokenClient(options: GoogleTokenClientOptions): GoogleTokenClient } } };
}

export const googleGlobals = globalThis as GoogleGlobals;
