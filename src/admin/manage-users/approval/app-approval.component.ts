/*
 * Shows the tabs of the approval pages, limited to those for which the route of this component has
 * a child.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { LanguageService } from '../../../core/translations/language.service';
import { TabsComponent } from '../../../shared/page-layout/tabs.component';

/** What waits for approval, the lists around it, and who is let in without being asked. */
@Component({
  selector: 'app-approval',
  imports: [TabsComponent],
  template: `<zn-tabs [navLinks]="navLinks" />`,
})
export class AppApprovalComponent {
  private readonly languageService = inject(LanguageService);
  /**
   * A route without children gives an empty list, and with it no tabs.
   */
  private readonly pages = inject(ActivatedRoute).routeConfig?.children ?? [];

  /**
   * The paths have to equal those of the child routes exactly. The labels are translated once,
   * when the component is created.
   */
  protected readonly navLinks = [
    { path: 'pending-users', label: this.languageService.translate('pending') },
    { path: 'list-tools', label: this.languageService.translate('listTools') },
    { path: 'settings', label: this.languageService.translate('settings') },
  ].filter((link) => this.pages.some(({ path }) => path === link.path));
}
