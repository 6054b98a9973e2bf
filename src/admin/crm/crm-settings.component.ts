/*
 * Draws the tabs of the CRM settings from the links that the CRM service provides, and logs a
 * usage event when the companies list is opened.
 */
import { Component, inject } from '@angular/core';
import { CrmType } from '../../core/crm/crm-type';
import { ZnCrmService } from '../../core/crm/zn-crm.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TabsComponent } from '../../shared/page-layout/tabs.component';

/** The settings of the link to the CRM. */
@Component({
  selector: 'settings',
  imports: [TabsComponent],
  template: `<zn-tabs [navLinks]="navSettingsLinks()" (tabItemClick)="log($event)" />`,
})
export class CrmSettingsComponent {
  private readonly znCrmService = inject(ZnCrmService);
  private readonly eventLogService = inject(EventLogService);

  protected readonly navSettingsLinks = this.znCrmService.navSettingsLinks;

  protected log(path: string): void {
    // Clicks on other tabs are not logged. While the platform's type is unknown, the event carries
    // the name that belongs to None.
    if (path === 'companies-list') {
      const type = CrmType[this.znCrmService.platformCrmType()?.crmType ?? CrmType.None];
      this.eventLogService.log('adminend', 'crm_integration_companies_click', { type });
    }
  }
}
