import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { map } from 'rxjs';
import { CrmService } from './crm.service';
import { isConnected } from './model/crm-settings';

/** Whoever opens the area sees what was sent, once the platform is connected. */
export const crmStatusGuard: CanActivateFn = () => {
  const router = inject(Router);
  return inject(CrmService)
    .getPlatformCrmSettings()
    .pipe(
      map((settings) =>
        router.parseUrl(isConnected(settings?.status) ? '/admin/crm/issues-logs' : '/admin/crm/settings'),
      ),
    );
};
