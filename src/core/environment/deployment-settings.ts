import type { EnvironmentRecord } from './environment-record';

/** Id of the page element in which the server hands its settings to the client. */
export const SETTINGS_ELEMENT_ID = 'environment_platform_dependent_server_settings';

/** What a deployment sets beside its environment: keys and addresses of outside services. */
export interface DeploymentSettings extends EnvironmentRecord {
  /** The institution resolver of the multi-customer phone build. */
  resolverUrl: string;
  resolverUsername: string;
  resolverPassword: string;
  legacyCdnUrl: string;
  embedlyApiKey: string;
  /** Address of the link-preview service. */
  embedlyUrl: string;
  facebookAppId: string;
  facebookSdkUrl: string;
  twitterWidgetsUrl: string;
  zendeskWidgetUrl: string;
  /** The help desk's own site, which the menu links to. */
  supportSiteUrl: string;
  /** Shows a place on a map; it takes the address as `q`. */
  mapsSearchUrl: string;
  googleMapsUrl: string;
  /** Script of the designer of e-mails and forms. */
  designerUrl: string;
  googleTimeZoneUrl: string;
  /** Scripts of Google's API client and of its sign-in, for the member's calendar. */
  googleApiUrl: string;
  googleIdentityUrl: string;
  jitsiDomain: string;
  /** Defines `openMeeting`, with which the client opens meetings of that domain. */
  meetingScriptUrl: string;
  logShippingToken: string;
  logShippingSite: string;
  /** The maker's name and page in the footer. */
  poweredByName: string;
  poweredByUrl: string;
  /** Whom people write to when the client does not start. */
  supportEmail: string;
}

const defaults: DeploymentSettings = {
  baseUrl: '',
  bgUrl: '',
  cdnUrl: '',
  googleTimeZoneApiKey: '',
  eventTrackingUrl: '',
  eventUsername: '',
  eventPassword: '',
  environmentName: 'us',
  linkedinApiKey: '',
  linkedinAuthScope: ['r_liteprofile', 'r_emailaddress'],
  vapidPublicKey: '',
  sentryDsn: '',
  containerApp: false,
  hmr: false,
  local: false,
  production: true,
  resolverUrl: '',
  resolverUsername: '',
  resolverPassword: '',
  legacyCdnUrl: '',
  embedlyApiKey: '',
  embedlyUrl: '',
  facebookAppId: '',
  facebookSdkUrl: '',
  twitterWidgetsUrl: 'https://platform.twitter.com/widgets.js',
  zendeskWidgetUrl: '',
  supportSiteUrl: '',
  mapsSearchUrl: 'https://maps.google.com/',
  googleMapsUrl: 'https://maps.googleapis.com/maps/api/js',
  googleTimeZoneUrl: 'https://maps.googleapis.com/maps/api/timezone/json',
  googleApiUrl: 'https://apis.google.com/js/api.js',
  googleIdentityUrl: 'https://accounts.google.com/gsi/client',
  designerUrl: '',
  jitsiDomain: '',
  meetingScriptUrl: '',
  logShippingToken: '',
  logShippingSite: '',
  poweredByName: '',
  poweredByUrl: '',
  supportEmail: '',
};

/**
 * Reads the settings that the page carries; what it leaves out keeps its default. Servers may stand on paths of the page's
 * own address. They are spelled out here: their addresses also go into texts that are read elsewhere.
 */
export function readDeploymentSettings(page: Document | undefined): DeploymentSettings {
  const text = page?.getElementById(SETTINGS_ELEMENT_ID)?.textContent?.trim();
  if (!text) {
    return defaults;
  }
  const settings = JSON.parse(text) as Partial<DeploymentSettings>;
  for (const [name, value] of Object.entries(settings)) {
    if (typeof value === 'string' && /^\/(?!\/)/.test(value)) {
      Object.assign(settings, { [name]: location.origin + value });
    }
  }
  return { ...defaults, ...settings };
}

export const deploymentSettings = readDeploymentSettings(globalThis.document);
