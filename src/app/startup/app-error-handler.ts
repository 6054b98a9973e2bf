import { ErrorHandler } from '@angular/core';

/** Takes every error that nobody caught. */
export class AppErrorHandler implements ErrorHandler {
  handleError(error: unknown): void {
    console.error(error);
  }
}
