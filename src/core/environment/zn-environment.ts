import type { EnvironmentRecord } from './environment-record';

/** The environment that this page runs in. Start-up fills it before anything talks to the back end. */
export abstract class ZnEnvironment implements EnvironmentRecord {
  baseUrl!: string;
  bgUrl!: string;
  cdnUrl!: string;
  googleTimeZoneApiKey!: string;
  eventTrackingUrl!: string;
  eventUsername!: string;
  eventPassword!: string;
  environmentName!: string;
  linkedinApiKey!: string;
  linkedinAuthScope!: string[];
  vapidPublicKey!: string;
  sentryDsn!: string;
  containerApp!: boolean;
  hmr!: boolean;
  local!: boolean;
  production!: boolean;

  abstract init(environment?: string, region?: string): Promise<void>;
}
