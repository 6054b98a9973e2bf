import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { HistoryStatisticsComponent } from './history-statistics.component';
import { MailHistoryEffects } from './mail-history.effects';
import { mailHistoryFeature } from './mail-history-state';

/** What the platform, or a group, has sent. */
export const mailHistoryRoutes: Routes = [
  {
    path: '',
    title: 'EmailHistoryAndStatistics',
    component: HistoryStatisticsComponent,
    providers: [provideState(mailHistoryFeature), provideEffects(MailHistoryEffects)],
  },
];
