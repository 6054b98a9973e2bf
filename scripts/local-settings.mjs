// The settings with which the client finds everything it needs on the local platform.
import { readFileSync } from 'node:fs';

const pushKeys = JSON.parse(
  readFileSync(new URL('../local-platform/outside/web-push/vapid-keys.json', import.meta.url), 'utf8'),
);

export function localSettings(clientPort, platformPort, host = 'localhost') {
  const platform = `http://${host}:${platformPort}`;
  return {
    PORT: String(clientPort),
    CLIENT_ORIGIN: `http://${host}:${clientPort}`,
    PLATFORM_HOST: host,
    PLATFORM_PORT: String(platformPort),
    PRODUCTION: 'false',
    ALLOWED_HOSTS: `${host},*.localhost`,
    API_URL: platform,
    BACKGROUND_URL: platform,
    CONTENT_URL: platform,
    LEGACY_CONTENT_URL: platform,
    RESOLVER_URL: platform,
    GOOGLE_MAPS_URL: `${platform}/outside/maps.js`,
    GOOGLE_TIME_ZONE_URL: `${platform}/outside/time-zone`,
    GOOGLE_API_URL: `${platform}/outside/calendar.js`,
    GOOGLE_IDENTITY_URL: `${platform}/outside/calendar.js`,
    FACEBOOK_SDK_URL: `${platform}/outside/social.js`,
    TWITTER_WIDGETS_URL: `${platform}/outside/social.js`,
    HELP_DESK_URL: `${platform}/outside/help-desk.js`,
    SUPPORT_SITE_URL: `${platform}/support`,
    SUPPORT_EMAIL: 'support@zenlora.example',
    DESIGNER_URL: `${platform}/outside/designer.js`,
    MEETING_DOMAIN: `${host}:${platformPort}`,
    MEETING_SCRIPT_URL: `${platform}/outside/meeting.js`,
    LINK_PREVIEW_URL: `${platform}/outside/link-preview`,
    LINK_PREVIEW_KEY: 'local',
    WEB_PUSH_PUBLIC_KEY: pushKeys.publicKey,
  };
}

/** Node runs the platform's TypeScript as it is. */
export const platformCommand = [
  'node',
  [
    '--experimental-transform-types',
    '--disable-warning=ExperimentalWarning',
    // The answers to a survey come in the address.
    '--max-http-header-size=262144',
    'local-platform/main.ts',
  ],
];
