import { inject, type ErrorHandler } from '@angular/core';
import { deploymentSettings } from '../../../core/environment/deployment-settings';
import { errorReporters } from './error-reporters';
import { UncaughtErrors } from './uncaught-errors';

/** Takes every error that nobody caught. */
export class AppErrorHandler implements ErrorHandler {
  private readonly uncaughtErrors = inject(UncaughtErrors);
  private readonly reporters = errorReporters(deploymentSettings, location.host);

  handleError(error: unknown): void {
    console.error(error);
    this.uncaughtErrors.next(error);
    for (const reporter of this.reporters) {
      reporter.then((report) => report(error)).catch(() => undefined);
    }
  }
}
