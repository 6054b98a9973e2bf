/*
 * Builds the routes of the program pages around the tabs and pages handed in, and lists the routes
 * within two of the tabs. State and effects are provided on the top route, so they are there
 * before a page below selects or dispatches. Components are loaded when their route is first
 * opened.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { editedProgramResolver, MentoringProgramGuard } from './program.guards';
import { mentoringProgramsFeature } from './programs-state';
import { MentoringProgramsEffects } from './programs.effects';

/**
 * Set on the single routes and not on the top one, since the guard reads `id` from the parameters
 * of the route it stands on.
 */
const canActivate = [MentoringProgramGuard];
/**
 * Creating and editing share the form. Just the edit route resolves a `program` for it.
 */
const loadForm = () => import('./form/program-create.component').then((m) => m.ProgramCreateComponent);

/**
 * For the administration and for the member area. `tabs` are the pages below the head of a program, `pages` others that
 * belong to it.
 */
export const programsRoutes = (tabs: Routes, pages: Routes): Routes => [
  {
    path: '',
    providers: [provideState(mentoringProgramsFeature), provideEffects(MentoringProgramsEffects)],
    children: [
      {
        path: '',
        pathMatch: 'full',
        title: 'mentorPrograms_Programs',
        canActivate,
        loadComponent: () => import('./board/programs-board.component').then((m) => m.ProgramsBoardComponent),
      },
      { path: 'create', title: 'mentorPrograms_CreateProgram', canActivate, loadComponent: loadForm },
      {
        path: 'edit/:id',
        title: 'mentorPrograms_EditProgram',
        canActivate,
        resolve: { program: editedProgramResolver },
        loadComponent: loadForm,
      },
      ...pages.map((page) => ({ ...page, path: `:id/${page.path}`, canActivate })),
      {
        path: ':id',
        title: 'mentorPrograms_Programs',
        canActivate,
        // The router takes the first route that matches, so `create` has to stand before `:id`.
        // Otherwise 'create' would be read as an id, and the guard would turn it away as
        // ill-formed.
        loadComponent: () =>
          import('./page/mentoring-program-container.component').then((m) => m.MentoringProgramContainerComponent),
        children: [{ path: '', pathMatch: 'full', redirectTo: 'users' }, ...tabs],
      },
    ],
  },
];

/** The tab "users". */
export const participantsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      import('./participants/mentoring-program-users.component').then((m) => m.MentoringProgramUsersComponent),
  },
  {
    path: 'search/results',
    // Below the tab this gives `users/search/results`. The page's link back to the filters leads
    // one step up, to `users/search`.
    loadComponent: () =>
      import('./participants/mentoring-program-review-users.component').then(
        (m) => m.MentoringProgramReviewUsersComponent,
      ),
  },
];

/** The tab "matches". */
export const pairsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      import('./matches/mentoring-program-matches.component').then((m) => m.MentoringProgramMatchesComponent),
  },
];
