/*
 * Shows a fixed message with a support link and a reload button. It injects nothing but the
 * document, as startClient opens it in a bare application that is given only an ErrorHandler.
 */
import { DOCUMENT } from '@angular/common';
import { Component, inject } from '@angular/core';
import { deploymentSettings } from '../../../core/environment/deployment-settings';

/** Shown when a start-up step failed; it can only start anew. */
@Component({
  selector: 'app',
  template: `
    <main class="empty">
      <h1>Zenlora app error</h1>
      <p>
        Something went wrong, our engineers have been alerted and are working on restoring service. If the issue
        persists, please contact <a [attr.href]="supportLink">Zenlora Support</a>.
      </p>
      <p>Click on the button below to reload the app.</p>
      <button type="button" class="btn primary" (click)="reloadApp()">Reload</button>
    </main>
  `,
  styles: `
    main {
      min-block-size: 100dvh;
    }

    a[href] {
      text-decoration: underline;
    }
  `,
})
export class StartupFailureComponent {
  private readonly window = inject(DOCUMENT).defaultView;

  /**
   * Without an address this is null and Angular leaves the href out; the rule for a[href] then no
   * longer underlines the words.
   */
  protected readonly supportLink = deploymentSettings.supportEmail ? `mailto:${deploymentSettings.supportEmail}` : null;

  protected reloadApp(): void {
    this.window?.restartApp?.();
  }
}
