/** One deployment: where its servers are, the keys of the outside services, and its build flags. */
export interface EnvironmentRecord {
  /** Address of the API server. */
  baseUrl: string;
  /** Address of the background server. */
  bgUrl: string;
  /** Address of the content server. */
  cdnUrl: string;
  googleTimeZoneApiKey: string;
  eventTrackingUrl: string;
  eventUsername: string;
  eventPassword: string;
  /** Short name of the deployment region, sent with usage events. */
  environmentName: string;
  linkedinApiKey: string;
  linkedinAuthScope: string[];
  vapidPublicKey: string;
  sentryDsn: string;
  containerApp: boolean;
  hmr: boolean;
  local: boolean;
  production: boolean;
}
