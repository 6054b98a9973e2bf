import { inject, Service } from '@angular/core';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { firstCodeAt, firstRequestsAt, type FirstCode } from './first-pages';

const load: Record<FirstCode, () => Promise<unknown>> = {
  portal: () => import('../portal/portal.routes'),
  feed: () => import('../../feed/feed.routes'),
  visitorFrame: () => import('../layout/visitor-frame.component'),
  home: () => import('../../public-pages/home.routes'),
};

/** Fetches what the first page needs while its code is still on its way. */
@Service()
export class FirstPageService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);

  /** As soon as the platform is known: any earlier, it would only hold up that answer on a slow line. */
  prepare(): void {
    const isMember = Boolean(this.znAuthService.isTokenExistAndNotExpired());
    if (isMember) {
      firstRequestsAt(location.pathname).forEach((path) => this.znApiService.askAhead(path));
    }
    // Who needs the pages will ask again, and hear of a failure.
    Promise.all(firstCodeAt(location.pathname, isMember).map((part) => load[part]())).catch(() => undefined);
  }
}
