import { computed, type FactoryProvider, inject, type Signal } from '@angular/core';
import { CrmType } from '../../core/crm/crm-type';
import { ZnCrmService } from '../../core/crm/zn-crm.service';
import { isNativeApp } from '../../core/device/native-app';
import { AdminNavbarItems } from '../../core/menu/admin-navbar-items';
import { entriesOf, PAGE_ENTRIES } from '../../core/menu/page-entries';
import { type CrmName, withCrm } from '../../core/menu/shown-items';

/** What the menu calls the platform's CRM. The phone apps do without one. */
export function injectCrmName(): Signal<CrmName | undefined> {
  const crmService = inject(ZnCrmService);
  return computed(() => {
    const title = crmService.crmTitle();
    const isBeta = crmService.platformCrmType()?.crmType === CrmType.BBCRM;
    return title && !isNativeApp() ? { title, isBeta } : undefined;
  });
}

/** The entries of the menu name the pages of the administration. */
export const adminEntries: FactoryProvider = {
  provide: PAGE_ENTRIES,
  useFactory: () => {
    const crm = injectCrmName();
    return computed(() => entriesOf(withCrm(AdminNavbarItems, crm())));
  },
};
