import { inject, Service } from '@angular/core';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { firstCodeAt, type FirstCode } from './first-pages';

/** What the way into the member area asks for, one after the other. */
const MEMBER_REQUESTS = ['/Account/CurrentUser', '/Account/Permissions'];
/** What the feed then asks for: its picture and the first posts. */
const FEED_REQUESTS = ['/feed/banner', '/feed?pageNumber=1&perPage=10'];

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
    const parts = firstCodeAt(location.pathname, isMember);
    [...(isMember ? MEMBER_REQUESTS : []), ...(parts.includes('feed') ? FEED_REQUESTS : [])].forEach((path) =>
      this.znApiService.askAhead(path),
    );
    // Who needs the pages will ask again, and hear of a failure.
    Promise.all(parts.map((part) => load[part]())).catch(() => undefined);
  }
}
