import { Component, inject } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';
import { TabsComponent } from '../../shared/page-layout/tabs.component';

/** What was sent to the CRM, and what went wrong. */
@Component({
  selector: 'issues-logs',
  imports: [TabsComponent],
  template: `<zn-tabs [navLinks]="navLinks" />`,
})
export class IssuesLogsComponent {
  protected readonly navLinks = [{ path: 'sync-log', label: inject(LanguageService).translate('syncLog') }];
}
