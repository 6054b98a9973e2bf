/*
 * Starts the sign-in at the CRM for a platform that is not yet linked. A click has the
 * authorization service fetch the address, remember the visit and send the whole page there; the
 * result is handled on the way back, not here.
 */
import { Component, inject, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { finalize } from 'rxjs';
import { failureIsTold } from '../../../../core/feedback/failure-is-told';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { CopyToClipboardComponent } from '../../../../shared/widgets/copy-to-clipboard.component';
import { CrmService } from '../../crm.service';
import { CrmAuthorizationService } from '../crm-authorization.service';

/** How to make the platform known to the CRM, and the way to its sign-in page. */
@Component({
  selector: 'nxt-disconnected-connection',
  imports: [CopyToClipboardComponent, MatIcon, TranslatePipe],
  templateUrl: './nxt-disconnected-connection.component.html',
  styleUrl: '../../../../shared/page-layout/guide.scss',
  styles: `
    .lines {
      white-space: pre-line;
    }
  `,
  host: { class: 'stack' },
})
export class NxtDisconnectedConnectionComponent {
  private readonly crmAuthorizationService = inject(CrmAuthorizationService);

  protected readonly platformSettings = inject(CrmService).platformSettings;
  protected readonly isConnecting = signal(false);

  /**
   * If the back end gives no address, the page stays and finalize frees the button again, as it
   * does after a failure, which is told to the user.
   */
  protected onClickConnect(): void {
    this.isConnecting.set(true);
    this.crmAuthorizationService
      .loadingUrlRedirectToApi()
      .pipe(finalize(() => this.isConnecting.set(false)))
      .subscribe({ error: failureIsTold });
  }
}
