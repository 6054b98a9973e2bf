/*
 * Makes a reporter that turns an error into one JSON log line and hands it to the browser as a
 * beacon; the settings are read once, when the reporter is made.
 */
import type { DeploymentSettings } from '../../../core/environment/deployment-settings';
import type { ErrorReporter } from './error-reporters';
import { withoutSecrets } from './without-secrets';

/** Sends uncaught errors as log lines to the log service. */
export function startLogShipping(settings: DeploymentSettings): ErrorReporter {
  const { logShippingSite, logShippingToken, environmentName } = settings;
  const address = `${logShippingSite}?token=${encodeURIComponent(logShippingToken)}`;
  return (error) => {
    const line = withoutSecrets({
      date: Date.now(),
      level: 'error',
      message: error instanceof Error ? error.message : String(error),
      stack: error instanceof Error ? error.stack : undefined,
      address: location.href,
      env: environmentName,
      team: 'zenlora',
      version: '1.0.0',
    });
    // The browser sends a beacon even when the page is being left, and no answer is waited for.
    navigator.sendBeacon(address, JSON.stringify(line));
  };
}
