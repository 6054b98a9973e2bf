import { computed, type FactoryProvider, inject, type Signal } from '@angular/core';
import { CrmType } from '../../core/crm/crm-type';
import { ZnCrmService } from '../../core/crm/zn-crm.service';
import { isNativeApp } from '../../core/device/native-app';
import { AdminNavbarItems } from '../../core/menu/admin-navbar-items';
import type { NavbarItem } from '../../core/menu/navbar-item';
import { entriesOf, PAGE_ENTRIES } from '../../core/menu/page-entries';

/** The menu of the administration. One entry carries the name of the platform's CRM, and is missing without one. */
export function injectAdminMenu(): Signal<readonly NavbarItem[]> {
  const crmService = inject(ZnCrmService);
  return computed(() => {
    const title = crmService.crmTitle();
    const isBeta = crmService.platformCrmType()?.crmType === CrmType.BBCRM;
    return AdminNavbarItems.flatMap((item) => {
      if (!item.routerLink?.includes('admin/crm/')) {
        return item;
      }
      return title && !isNativeApp() ? { ...item, title, isBeta } : [];
    });
  });
}

/** Its entries name the pages. */
export const adminEntries: FactoryProvider = {
  provide: PAGE_ENTRIES,
  useFactory: () => {
    const menu = injectAdminMenu();
    return computed(() => entriesOf(menu()));
  },
};
