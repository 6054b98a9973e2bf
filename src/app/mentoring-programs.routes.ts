/*
 * Gives `programsRoutes` two lists and exports the routes it builds from them: first the sections
 * of a program, then the two search addresses. The routes for users and matches arrive with this
 * code through the import below, while milestones, analytics, surveys and both searches are
 * fetched when their address is first visited.
 */
import { pairsRoutes, participantsRoutes, programsRoutes } from '../mentoring/programs/programs.routes';

/** Mentoring programs, for administrators and for members who run some. */
export const mentoringProgramsRoutes = programsRoutes(
  [
    { path: 'users', title: 'usersCapitals', children: participantsRoutes },
    { path: 'matches', title: 'mentoringPrograms_MatchesCapitals', children: pairsRoutes },
    {
      path: 'milestones',
      title: 'mentoringMilestones_MilestonesCapitals',
      loadChildren: () => import('../mentoring/milestones/milestones.routes').then((m) => m.milestonesRoutes),
    },
    {
      path: 'analytics',
      title: 'analyticsCapitals',
      loadComponent: () =>
        import('../analytics/program/analytics-container.component').then((m) => m.AnalyticsContainerComponent),
    },
    { path: 'surveys', loadChildren: () => import('../surveys/surveys.routes').then((m) => m.surveysRoutes) },
  ],
  [
    {
      path: 'users/search',
      // Both searches import the same module, so whichever is opened second finds it already
      // loaded.
      loadChildren: () => import('../mentoring/matching/matching.routes').then((m) => m.participantsSearchRoute),
    },
    {
      path: 'matches/search',
      loadChildren: () => import('../mentoring/matching/matching.routes').then((m) => m.matchingSearchRoutes),
    },
  ],
);
