import { inject, Service } from '@angular/core';
import type { CanDeactivate } from '@angular/router';
import { ZnRoutesService } from '../navigation/zn-routes.service';

/** Holds the member on a page with unsaved changes, which then asks by itself what shall become of them. */
@Service()
export class RouteLeaveGuard implements CanDeactivate<unknown> {
  private readonly znRoutesService = inject(ZnRoutesService);

  canDeactivate(): boolean {
    return this.znRoutesService.isRouteLeaveDeactivated;
  }
}
