/*
 * Shows the account from the CRM service's settings signal; the template reads the signal itself,
 * so the text follows each change of the settings without any code here.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { CrmService } from '../../crm.service';

/** The account with which the platform uses the CRM. */
@Component({
  selector: 'nxt-connected-connection',
  imports: [TranslatePipe],
  template: `
    <dl class="facts">
      <div>
        <dt>{{ 'connectedTo' | translate }}</dt>
        <dd dir="auto">{{ platformSettings().connectedTo }}</dd>
      </div>
    </dl>
  `,
})
export class NxtConnectedConnectionComponent {
  protected readonly platformSettings = inject(CrmService).platformSettings;
}
