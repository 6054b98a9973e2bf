/*
 * Maps each report's path to a component that is loaded on demand, with the empty path leading to
 * `engagement`. Some reports stand behind a guard that asks for a feature; the business directory
 * has two guards and a page to redirect to.
 */
import type { Routes } from '@angular/router';
import { BusinessDirectoryGuard } from '../core/guards/business-directory.guard';
import { businessesPermissionGuard } from './business-directory/businesses-permission.guard';
import { reportFeatureGuard } from './report/report-feature.guard';

/** The reports of the administration. */
export const analyticsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'engagement' },
  {
    path: 'engagement',
    title: 'engagement',
    // The component's code is fetched when the route is first opened. A static import of the class
    // would pull it into the bundle of this route table.
    loadComponent: () => import('./engagement/platform-stats.component').then((m) => m.PlatformStatsComponent),
  },
  {
    path: 'willing-to-give',
    title: 'willingToGive',
    loadComponent: () => import('./willing-to-give/willing-to-give.component').then((m) => m.WillingToGiveComponent),
  },
  {
    path: 'mentoring',
    title: 'mentoringAnalytics',
    canActivate: [reportFeatureGuard('isMentoringAnalyticsEnabled')],
    // `reportFeatureGuard` is called here with the name of a flag and returns the actual guard.
    loadComponent: () => import('./mentoring/mentoring.component').then((m) => m.AnalyticsMentoringComponent),
  },
  {
    path: 'business-directory',
    title: 'businessDirectoryAnalytics',
    // Whoever has no directory learns what it would bring, also without the permission.
    canActivate: [BusinessDirectoryGuard, businessesPermissionGuard],
    data: { feature: 'businessDirectory', redirectUrl: '/admin/static-pages/landing-page/businessDirectory' },
    // The last part of `redirectUrl` has to match a key of the landing products exactly, capital
    // letter included, or that route does not match.
    loadComponent: () =>
      import('./business-directory/business-directory.component').then((m) => m.AnalyticsBusinessDirectoryComponent),
  },
  {
    path: 'case-metrics',
    title: 'caseMetrics',
    loadComponent: () => import('./case-metrics/case-metrics.component').then((m) => m.CaseMetricsComponent),
  },
  {
    path: 'virtual-chat',
    title: 'virtualChat',
    canActivate: [reportFeatureGuard('isVideoChatAnalyticsEnabled')],
    // The flag speaks of video chat while path and title say virtual chat, so a search for one
    // does not find the other.
    loadComponent: () => import('./virtual-chat/virtual-chat.component').then((m) => m.VirtualChatComponent),
  },
  {
    path: 'safe-guarding',
    title: 'safeGuardingReport',
    canActivate: [reportFeatureGuard('isSafeGuardingReportEnabled')],
    loadComponent: () => import('./safe-guarding/safe-guarding.component').then((m) => m.SafeGuardingComponent),
  },
  {
    path: 'jobs',
    title: 'jobs',
    loadComponent: () => import('./jobs/jobs.component').then((m) => m.JobsComponent),
  },
];
