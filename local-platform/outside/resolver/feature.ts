/*
 * Answers two open requests with data that is fixed when the module loads: the list of
 * institutions and the settings of one environment. The id `local.eu`, which is the `env` and
 * `region` of the listed schools joined by a dot, gets the environment; any other id gets null.
 */
import type { EnvironmentRecord } from '../../../src/core/environment/environment-record.ts';
import { platform } from '../../areas/platform-settings/platform.ts';
import { bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { settings } from '../../server/settings.ts';

/**
 * Sets the same `env` and `region` for each school, so they all lead to one environment.
 */
const institution = (app_name: string, platform_id: number, app_id: string) => ({
  app_name,
  platform_id,
  app_id,
  env: 'local',
  region: 'eu',
});

/**
 * The first entry follows the platform settings; the others have their names and numbers here.
 */
const schools = [
  institution(platform.name, platform.id, 'example.larkmoor.app'),
  institution('Larkmoor Evening School', 8, 'example.larkmoor.evening'),
  institution('Vallmark Academy', 9, 'example.vallmark.app'),
];

const environment: EnvironmentRecord = {
  baseUrl: settings.url,
  bgUrl: settings.url,
  cdnUrl: settings.url,
  googleTimeZoneApiKey: 'local',
  eventTrackingUrl: '',
  eventUsername: '',
  eventPassword: '',
  environmentName: 'local',
  linkedinApiKey: 'local',
  linkedinAuthScope: ['r_liteprofile', 'r_emailaddress'],
  vapidPublicKey: '',
  sentryDsn: '',
  containerApp: true,
  hmr: false,
  local: true,
  production: false,
};

/** Tells the phone app of many customers which institutions there are, and where each one's servers stand. */
export default {
  routes({ open }) {
    open.get('/environments', ({ query }) => bare(query['environment_id'] === 'local.eu' ? environment : null));
    open.get('/platforms', () => bare({ schools }));
  },
} satisfies Feature;
