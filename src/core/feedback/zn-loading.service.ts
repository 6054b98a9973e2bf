import { Service, signal } from '@angular/core';

/** The page's loading flag, which the header shows. */
@Service()
export class ZnLoadingService {
  readonly isPageLoading = signal(false);

  start(): void {
    this.isPageLoading.set(true);
  }

  stop(): void {
    this.isPageLoading.set(false);
  }
}
