import type { ErrorHandler } from '@angular/core';
import { deploymentSettings } from '../../../core/environment/deployment-settings';
import { errorReporters } from './error-reporters';

/** Takes every error that nobody caught. */
export class AppErrorHandler implements ErrorHandler {
  private readonly reporters = errorReporters(deploymentSettings, location.host);

  handleError(error: unknown): void {
    console.error(error);
    for (const reporter of this.reporters) {
      reporter.then((report) => report(error)).catch(() => undefined);
    }
  }
}
