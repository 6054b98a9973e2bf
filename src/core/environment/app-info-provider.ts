import type { Observable } from 'rxjs';

/** The id under which the client names its platform to the back end. */
export interface AppInfo {
  appId?: string;
}

/** Tells which app the client is: the page's host, or the institution chosen in the phone build. */
export abstract class AppInfoProvider {
  abstract getAppInfo(force?: boolean): Observable<AppInfo>;

  /** Whether the client runs as the multi-customer phone build. */
  abstract isContainer(): boolean;
}
