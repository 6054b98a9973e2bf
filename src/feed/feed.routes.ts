import type { Routes } from '@angular/router';
import { ZnBannerService } from '../core/portal/zn-banner.service';
import { FeedListComponent } from './pages/feed-list.component';
import { feedPostResolver } from './pages/feed-post.resolver';
import { FeedComponent } from './pages/feed.component';

/** They learn from their address whose feed it is. */
const pages: Routes = [
  // A click on the menu entry of the page on show loads it anew, and asks first where a comment is half-written.
  { path: '', component: FeedListComponent, runGuardsAndResolvers: 'always' },
  {
    path: ':postId',
    loadComponent: () => import('./pages/single-feed.component').then((m) => m.SingleFeedComponent),
    resolve: { feedItemForView: feedPostResolver },
    // A notification may be about the post on show.
    runGuardsAndResolvers: 'always',
  },
];

export const feedRoutes: Routes = [
  { path: '', title: 'feed', component: FeedComponent, resolve: { banner: ZnBannerService }, children: pages },
];

export const groupFeedRoutes: Routes = [
  {
    path: '',
    title: 'feed',
    loadComponent: () => import('./pages/group-feed.component').then((m) => m.GroupFeedComponent),
    children: pages,
  },
];
