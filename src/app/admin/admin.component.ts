import { afterNextRender, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { MobileService } from '../../core/device/mobile.service';
import { orElse } from '../../core/helpers/or-else';
import { AdminNavbarItems } from '../../core/menu/admin-navbar-items';
import { NavItemsFilter } from '../../core/menu/nav-items-filter';
import { withPages } from '../../core/menu/with-pages';
import { injectPageCheck } from '../../core/navigation/area-pages';
import { ZnRoutesService } from '../../core/navigation/zn-routes.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { PwaService } from '../../core/web-push/pwa.service';
import { ContentComponent } from '../../shared/page-layout/content.component';
import { LayoutView } from '../layout/layout-view';
import { LayoutComponent } from '../layout/layout.component';

/** The administration: its menu, and its pages with their titles. */
@Component({
  selector: 'admin',
  imports: [ContentComponent, LayoutComponent, RouterOutlet],
  template: `
    <zn-layout [featureSettings]="featureSettings()" [navbarItems]="navbarItems()" [view]="adminView">
      <main>
        <zn-content [titleKey]="titleKey()"><router-outlet /></zn-content>
      </main>
    </zn-layout>
  `,
})
export class AdminComponent {
  private readonly hasPage = injectPageCheck();
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  protected readonly adminView = LayoutView.adminView;
  protected readonly titleKey = inject(ZnRoutesService).titleString;
  protected readonly featureSettings = toSignal(inject(SubscriptionService).getFeatureSettings().pipe(orElse(null)));
  protected readonly navbarItems = computed(() => {
    const settings = this.featureSettings();
    if (!settings) {
      return undefined;
    }
    const withoutSubitems = settings.isBusinessDirectoryEnabled ? [] : ['businessDirectory'];
    return NavItemsFilter(withPages(AdminNavbarItems, this.hasPage), [], withoutSubitems, this.isMobileModeOn());
  });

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
