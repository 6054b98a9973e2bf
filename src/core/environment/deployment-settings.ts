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
  zendeskWidgetUrl: string;
  googleMapsUrl: string;
  jitsiDomain: string;
  logShippingToken: string;
  logShippingSite: string;
  /** The maker's name and page in the footer. */
  poweredByName: string;
  poweredByUrl: string;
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
  zendeskWidgetUrl: '',
  googleMapsUrl: 'https://maps.googleapis.com/maps/api/js',
  jitsiDomain: '',
  logShippingToken: '',
  logShippingSite: '',
  poweredByName: '',
  poweredByUrl: '',
};

/** Reads the settings that the page carries; what it leaves out keeps its default. */
export function readDeploymentSettings(page: Document | undefined): DeploymentSettings {
  const text = page?.getElementById(SETTINGS_ELEMENT_ID)?.textContent?.trim();
  return text ? { ...defaults, ...(JSON.parse(text) as Partial<DeploymentSettings>) } : defaults;
}

export const deploymentSettings = readDeploymentSettings(globalThis.document);
