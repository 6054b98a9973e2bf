import { DOCUMENT, inject, Service } from '@angular/core';

/**
 * Steps through the browser's history, told before the router and the open dialogs hear of them. Browsers tell their
 * listeners in the order they came, so the application creates this service before all others.
 */
@Service()
export class BrowserStepsService {
  /** Answers whether the step is dealt with; then nobody else hears of it. */
  takeStep: () => boolean = () => false;

  constructor() {
    inject(DOCUMENT).defaultView?.addEventListener(
      'popstate',
      (event) => {
        if (this.takeStep()) {
          event.stopImmediatePropagation();
        }
      },
      { capture: true },
    );
  }
}
