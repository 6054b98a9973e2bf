import { inject, Service } from '@angular/core';
import { MobileService } from '../device/mobile.service';
import { injectPageCheck } from '../navigation/area-pages';
import { RightsService } from '../permissions/rights.service';
import { SubscriptionService } from '../settings/subscription.service';
import type { NavbarItem } from './navbar-item';
import { PortalNavbarItems } from './portal-navbar-items';
import { type MenuViewer, type ShownItem, shownItems } from './shown-items';

/** The side menus, as the member sees them. */
@Service()
export class MenuService {
  private readonly rights = inject(RightsService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly isNarrow = inject(MobileService).isNarrow;
  private readonly hasPage = injectPageCheck();

  /** The menu of the member area. */
  getPortalItems(): ShownItem[] {
    return this.getItems(PortalNavbarItems);
  }

  getItems(table: readonly NavbarItem[], others?: Pick<MenuViewer, 'crm' | 'isMember'>): ShownItem[] {
    return shownItems(table, {
      may: (right) => this.rights.may(right),
      features: this.subscriptionService.featureSettings(),
      landingPage: this.subscriptionService.platformLandingPagePath,
      hasPage: this.hasPage,
      isNarrow: this.isNarrow(),
      ...others,
    });
  }
}
