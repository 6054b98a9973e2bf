import { browserTracingIntegration, createErrorHandler, init } from '@sentry/angular';
import type { DeploymentSettings } from '../../../core/environment/deployment-settings';
import type { ErrorReporter } from './error-reporters';
import { withoutSecrets } from './without-secrets';

/** Sends uncaught errors to the crash-report service. */
export function startCrashReports({ sentryDsn, baseUrl }: DeploymentSettings): ErrorReporter {
  init({
    dsn: sentryDsn,
    environment: baseUrl.replace(/^.*?\/\//, '').replace(/^api\./, '') || 'test',
    ignoreErrors: [
      'Non-Error exception captured',
      'Non-Error promise rejection captured',
      'Uncaught (in promise): ChunkLoadError: Loading chunk',
      'Failed to fetch dynamically imported module',
    ],
    integrations: [browserTracingIntegration()],
    tracePropagationTargets: ['localhost', /^\//],
    tracesSampleRate: 0.1,
    beforeBreadcrumb: withoutSecrets,
    beforeSend: cleaned,
    beforeSendSpan: withoutSecrets,
  });
  const handler = createErrorHandler({ logErrors: false });
  return (error) => handler.handleError(error);
}

/** What the library keeps for itself is not sent, and refers back to itself. */
function cleaned<T extends { sdkProcessingMetadata?: object }>({ sdkProcessingMetadata, ...event }: T): T {
  return { ...withoutSecrets(event), sdkProcessingMetadata } as T;
}
