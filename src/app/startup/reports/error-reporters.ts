import type { DeploymentSettings } from '../../../core/environment/deployment-settings';

export type ErrorReporter = (error: unknown) => void;

/** The services that hear of uncaught errors. Each is loaded by itself, and only where the deployment names it. */
export function errorReporters(settings: DeploymentSettings, host: string): Promise<ErrorReporter>[] {
  const reporters: Promise<ErrorReporter>[] = [];
  if (settings.production && settings.sentryDsn) {
    reporters.push(import('./crash-reports').then((m) => m.startCrashReports(settings)));
  }
  if (settings.logShippingSite && !host.includes('localhost')) {
    reporters.push(import('./log-shipping').then((m) => m.startLogShipping(settings)));
  }
  return reporters;
}
