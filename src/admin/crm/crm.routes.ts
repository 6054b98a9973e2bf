import type { Routes } from '@angular/router';
import { crmStatusGuard } from './crm-status.guard';

/** The link to the platform's CRM: what has been sent there, and its settings. */
export const crmRoutes: Routes = [
  { path: '', pathMatch: 'full', canActivate: [crmStatusGuard], children: [] },
  {
    path: 'issues-logs',
    title: 'IssuesAndLogs',
    loadComponent: () => import('./issues-logs.component').then((m) => m.IssuesLogsComponent),
    children: [{ path: '', pathMatch: 'full', redirectTo: 'sync-log' }],
  },
  {
    path: 'settings',
    title: 'settings',
    loadComponent: () => import('./crm-settings.component').then((m) => m.CrmSettingsComponent),
    children: [{ path: '', pathMatch: 'full', redirectTo: 'connection' }],
  },
  // Where the CRM sends administrators back to.
  { path: 'v', pathMatch: 'full', redirectTo: 'settings/verify-callback' },
];
