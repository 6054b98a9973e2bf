import type { Routes } from '@angular/router';
import { ZnBannerService } from '../core/portal/zn-banner.service';
import { FeedListComponent } from './pages/feed-list.component';
import { feedPostResolver } from './pages/feed-post.resolver';
import { FeedComponent } from './pages/feed.component';

export const feedRoutes: Routes = [
  {
    path: '',
    title: 'feed',
    component: FeedComponent,
    resolve: { banner: ZnBannerService },
    children: [
      { path: '', component: FeedListComponent },
      {
        path: ':postId',
        loadComponent: () => import('./pages/single-feed.component').then((m) => m.SingleFeedComponent),
        resolve: { feedItemForView: feedPostResolver },
      },
    ],
  },
];
