import { deploymentSettings } from './deployment-settings';
import type { EnvironmentRecord } from './environment-record';

/** The environment that the page itself was deployed with, also inside the multi-customer phone build. */
export const BuiltInEnvironment: Readonly<EnvironmentRecord> = deploymentSettings;
