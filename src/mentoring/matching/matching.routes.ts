import type { Routes } from '@angular/router';
import { provideState } from '@ngrx/store';
import { mustHave, openSearch } from './matching-guards';
import { matchingFeature } from './matching-state';

/** Below a program, at `matches/search`. */
export const matchingSearchRoutes: Routes = [
  {
    path: '',
    title: 'mentorPrograms_CreateMatches',
    providers: [provideState(matchingFeature)],
    children: [
      {
        path: '',
        pathMatch: 'full',
        canActivate: [openSearch],
        loadComponent: () => import('./search/matching-search.component').then((m) => m.MatchingSearchComponent),
      },
      {
        path: 'results',
        canActivate: [mustHave('search')],
        loadComponent: () =>
          import('./results/matching-results-container.component').then((m) => m.MatchingResultsContainerComponent),
      },
      {
        path: 'confirm',
        canActivate: [mustHave('match')],
        loadComponent: () => import('./confirm/confirm-match.component').then((m) => m.ConfirmMatchComponent),
      },
      {
        path: ':seekerId',
        canActivate: [mustHave('search')],
        loadComponent: () =>
          import('./seeker/all-matching-suggestions.component').then((m) => m.AllMatchingSuggestionsComponent),
      },
    ],
  },
];

/** Below a program, at `users/search`. */
export const participantsSearchRoute: Routes = [
  {
    path: '',
    pathMatch: 'full',
    title: 'mentorPrograms_AddUsers',
    providers: [provideState(matchingFeature)],
    canActivate: [openSearch],
    loadComponent: () => import('./search/add-participants.component').then((m) => m.AddParticipantsComponent),
  },
];
