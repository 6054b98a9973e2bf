import { DOCUMENT } from '@angular/common';
import { inject, Service, signal } from '@angular/core';

/** Whether the get-started dialog is open, and where the focus belongs before and after. */
@Service()
export class WelcomeService {
  private readonly document = inject(DOCUMENT);
  private opener?: HTMLElement;

  readonly showGetStarted = signal(false);

  /** Opens the dialog for the element that had the focus; without one it closes. */
  setShowGetStarted(opener?: HTMLElement | null): void {
    this.showGetStarted.set(Boolean(opener));
    if (!opener) {
      if (this.opener !== this.document.body) {
        this.opener?.focus();
      }
      this.opener = undefined;
    } else if (!this.opener) {
      this.opener = opener;
      setTimeout(() => this.document.getElementById('getStartedDialog')?.focus());
    }
  }
}
