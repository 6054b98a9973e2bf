import { afterNextRender, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { orElse } from '../../core/helpers/or-else';
import { AdminNavbarItems } from '../../core/menu/admin-navbar-items';
import { MenuService } from '../../core/menu/menu.service';
import { PAGE_ENTRIES, type PageEntry } from '../../core/menu/page-entries';
import { injectPageAddress, pathOf } from '../../core/navigation/page-address';
import { ZnRoutesService } from '../../core/navigation/zn-routes.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { PwaService } from '../../core/web-push/pwa.service';
import { ContentComponent } from '../../shared/page-layout/content.component';
import { LayoutView } from '../layout/layout-view';
import { LayoutComponent } from '../layout/layout.component';
import { adminEntries, injectCrmName } from './admin-menu';

/** The administration: its menu, and its pages with their titles. */
@Component({
  selector: 'admin',
  imports: [ContentComponent, LayoutComponent, RouterOutlet],
  template: `
    <zn-layout [navbarItems]="navbarItems()" [view]="adminView">
      <main>
        <zn-content [section]="head()?.section" [titleKey]="head()?.title"><router-outlet /></zn-content>
      </main>
    </zn-layout>
  `,
  providers: [adminEntries],
})
export class AdminComponent {
  private readonly menuService = inject(MenuService);
  private readonly crm = injectCrmName();
  private readonly entries = inject(PAGE_ENTRIES);
  private readonly pageAddress = injectPageAddress();
  private readonly titleKey = inject(ZnRoutesService).titleString;
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  protected readonly adminView = LayoutView.adminView;
  /** Of a page without one of its own. It goes by the name of the entry that leads to it, or to the page around it. */
  protected readonly head = computed<Partial<PageEntry> | undefined>(() => {
    const title = this.titleKey();
    const address = `${pathOf(this.pageAddress())}/`;
    return title
      ? (this.entries().findLast((entry) => address.startsWith(`${entry.address}/`)) ?? { title })
      : undefined;
  });
  private readonly featureSettings = toSignal(inject(SubscriptionService).getFeatureSettings().pipe(orElse(null)));
  protected readonly navbarItems = computed(() =>
    this.featureSettings() ? this.menuService.getItems(AdminNavbarItems, { crm: this.crm() }) : undefined,
  );

  constructor() {
    const eventLogService = inject(EventLogService);
    const pwaService = inject(PwaService);
    afterNextRender(() =>
      eventLogService.logUserEntry('adminend', {
        type: this.isMobileModeOn() ? 'mobile' : 'desktop',
        target: pwaService.getAppMode(),
      }),
    );
  }
}
