import type { DeploymentSettings } from './core/environment/deployment-settings';

/** Which environment variable of the serving process sets what. The README explains them. */
const variables: Partial<Record<keyof DeploymentSettings, string>> = {
  baseUrl: 'API_URL',
  bgUrl: 'BACKGROUND_URL',
  cdnUrl: 'CONTENT_URL',
  legacyCdnUrl: 'LEGACY_CONTENT_URL',
  environmentName: 'ENVIRONMENT_NAME',
  googleTimeZoneApiKey: 'GOOGLE_TIME_ZONE_KEY',
  googleMapsUrl: 'GOOGLE_MAPS_URL',
  googleTimeZoneUrl: 'GOOGLE_TIME_ZONE_URL',
  googleApiUrl: 'GOOGLE_API_URL',
  googleIdentityUrl: 'GOOGLE_IDENTITY_URL',
  linkedinApiKey: 'LINKEDIN_CLIENT_ID',
  vapidPublicKey: 'WEB_PUSH_PUBLIC_KEY',
  sentryDsn: 'CRASH_REPORT_DSN',
  logShippingToken: 'LOG_CLIENT_TOKEN',
  logShippingSite: 'LOG_SITE',
  embedlyUrl: 'LINK_PREVIEW_URL',
  embedlyApiKey: 'LINK_PREVIEW_KEY',
  facebookAppId: 'FACEBOOK_APP_ID',
  facebookSdkUrl: 'FACEBOOK_SDK_URL',
  twitterWidgetsUrl: 'TWITTER_WIDGETS_URL',
  zendeskWidgetUrl: 'HELP_DESK_URL',
  supportSiteUrl: 'SUPPORT_SITE_URL',
  mapsSearchUrl: 'MAPS_SEARCH_URL',
  designerUrl: 'DESIGNER_URL',
  jitsiDomain: 'MEETING_DOMAIN',
  meetingScriptUrl: 'MEETING_SCRIPT_URL',
  poweredByName: 'POWERED_BY_NAME',
  poweredByUrl: 'POWERED_BY_URL',
  supportEmail: 'SUPPORT_EMAIL',
  resolverUrl: 'RESOLVER_URL',
  resolverUsername: 'RESOLVER_USERNAME',
  resolverPassword: 'RESOLVER_PASSWORD',
};

/** The settings that the server puts into each page: what is not set keeps the client's default. */
export function settingsFrom(environment: NodeJS.ProcessEnv): Partial<DeploymentSettings> {
  const texts = Object.entries(variables)
    .map(([setting, variable]) => [setting, environment[variable]] as const)
    .filter(([, value]) => value !== undefined);
  return { ...Object.fromEntries(texts), production: environment['PRODUCTION'] !== 'false' };
}
