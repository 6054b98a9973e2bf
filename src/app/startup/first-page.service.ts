import { inject, Service } from '@angular/core';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';

/** What the way into the member area asks for, one after the other: the member, the permissions, the feed's picture. */
const MEMBER_REQUESTS = ['/Account/CurrentUser', '/Account/Permissions', '/feed/banner'];

/**
 * Fetches what the first page needs while its texts are still on their way. Most members come for their feed, most
 * visitors for the home page.
 */
@Service()
export class FirstPageService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);

  /** As soon as the platform is known: any earlier, it would only hold up that answer on a slow line. */
  prepare(): void {
    const pages = [];
    if (this.znAuthService.isTokenExistAndNotExpired()) {
      MEMBER_REQUESTS.forEach((path) => this.znApiService.askAhead(path));
      pages.push(import('../portal/portal.routes'), import('../../feed/feed.routes'));
    } else if (location.pathname === '/') {
      pages.push(import('../layout/visitor-frame.component'), import('../../public-pages/home.routes'));
    }
    // Who needs the pages will ask again, and hear of a failure.
    Promise.all(pages).catch(() => undefined);
  }
}
