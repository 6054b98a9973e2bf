/*
 * Builds the same route tree for jobs and for events, differing in target and title. State,
 * effects and target are provided on the parent route, where both tabs can reach them.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { FeedImportHistoryComponent } from './history/feed-import-history.component';
import { FeedImportListComponent } from './feed-import-list.component';
import { feedImportFeature } from './feed-import-state';
import { FeedImportComponent } from './feed-import.component';
import { FeedImportEffects } from './feed-import.effects';
import { FEED_TARGET_TYPE } from './feed-scope';
import { FeedTargetType } from './model/import-feed';

/**
 * Both trees register the one `feedImport` slice, so it holds the feeds of whichever import loaded
 * last; the list loads anew each time it is built.
 */
const routesFor = (target: FeedTargetType, title: string): Routes => [
  {
    path: '',
    title,
    component: FeedImportComponent,
    providers: [
      provideState(feedImportFeature),
      provideEffects(FeedImportEffects),
      { provide: FEED_TARGET_TYPE, useValue: target },
    ],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'automated' },
      { path: 'automated', component: FeedImportListComponent },
      { path: 'history', title: 'history', component: FeedImportHistoryComponent },
    ],
  },
];

/** For the administration of the platform, and for that of a group. */
export const jobsImportRoutes = routesFor(FeedTargetType.job, 'importJobs');

/**
 * With this target the same components send their requests to `/eventsfeed` instead of
 * `/jobsfeed`.
 */
export const eventsImportRoutes = routesFor(FeedTargetType.event, 'importEvents');
