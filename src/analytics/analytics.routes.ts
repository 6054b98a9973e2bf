import type { Routes } from '@angular/router';

/** The reports of the administration. */
export const analyticsRoutes: Routes = [
  {
    path: 'engagement',
    title: 'engagement',
    loadComponent: () => import('./engagement/platform-stats.component').then((m) => m.PlatformStatsComponent),
  },
];
