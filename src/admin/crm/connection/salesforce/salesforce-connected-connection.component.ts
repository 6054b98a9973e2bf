/*
 * Lists the address and the stored parameters of a connected Salesforce link, read only. The
 * template reads the settings signal of the CRM service directly, so new settings show at once.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '../../../../shared/pipes/translate.pipe';
import { CrmService } from '../../crm.service';

/** Where the platform is connected to, and with which parameters. */
@Component({
  selector: 'salesforce-connected-connection',
  imports: [TranslatePipe],
  template: `
    <dl class="facts">
      <div>
        <dt>{{ 'connectedTo' | translate }}</dt>
        <dd dir="ltr">{{ platformCrmSettings().url }}</dd>
      </div>
    </dl>
    <h3>{{ 'crmParameters' | translate }}</h3>
    <dl class="facts across">
      @for (name of names; track name) {
        <div>
          <dt>{{ name | translate }}</dt>
          <dd dir="auto">{{ platformCrmSettings()[name] || '-' }}</dd>
        </div>
      }
    </dl>
  `,
  host: { class: 'stack' },
})
export class SalesforceConnectedConnectionComponent {
  protected readonly platformCrmSettings = inject(CrmService).platformSettings;
  /**
   * Each name is both a key of the settings and a translation key, and the order is that of the
   * page. Empty values show as a dash.
   */
  protected readonly names = [
    'constituentObject',
    'version',
    'idFieldName',
    'customLoginUrl',
    'connectionEnvironment',
  ] as const;
}
