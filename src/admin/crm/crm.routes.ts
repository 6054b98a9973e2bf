/*
 * Maps the addresses of the CRM area to components that load on first visit. The bare address
 * shows nothing: the guard answers with a redirect in either case, and the empty children only
 * make the entry a valid route. Both main branches have a default child, so opening 'settings'
 * ends at 'settings/connection'. The address 'v' redirects relatively, which keeps the query
 * parameters that come with it.
 */
import type { Routes } from '@angular/router';
import { crmStatusGuard } from './crm-status.guard';

/**
 * Two addresses share this loader, 'connection' and 'verify-callback', so the one component has to
 * serve both.
 */
const connection = () => import('./connection/connection.component').then((m) => m.ConnectionComponent);

/**
 * Three addresses load the same component, which can tell them apart by the descriptionKey in
 * their route data.
 */
const issue = () => import('./issues/issue.component').then((m) => m.IssueComponent);

/** The link to the platform's CRM: what has been sent there, and its settings. */
export const crmRoutes: Routes = [
  { path: '', pathMatch: 'full', canActivate: [crmStatusGuard], children: [] },
  {
    path: 'issues-logs',
    title: 'IssuesAndLogs',
    // The children appear inside this component, so it has to keep a router outlet.
    loadComponent: () => import('./issues-logs.component').then((m) => m.IssuesLogsComponent),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'sync-log' },
      { path: 'sync-log', loadComponent: () => import('./log/sync-log.component').then((m) => m.SyncLogComponent) },
      { path: 'edit-unique-id', loadComponent: issue, data: { descriptionKey: 'crmIssueUniqueId' } },
      { path: 'edit-company-id', loadComponent: issue, data: { descriptionKey: 'crmIssueCompanyId' } },
      { path: 'edit-formatting', loadComponent: issue, data: { descriptionKey: 'crmIssueFormatting' } },
    ],
  },
  {
    path: 'settings',
    title: 'settings',
    loadComponent: () => import('./crm-settings.component').then((m) => m.CrmSettingsComponent),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'connection' },
      { path: 'connection', title: 'connection', loadComponent: connection },
      { path: 'verify-callback', title: 'connection', loadComponent: connection },
      {
        path: 'sync-settings',
        title: 'syncSettings',
        loadComponent: () => import('./sync-settings/sync-settings.component').then((m) => m.SyncSettingsComponent),
      },
      {
        path: 'field-mapping',
        title: 'fieldMapping',
        loadComponent: () => import('./fields/field-mapping.component').then((m) => m.FieldMappingComponent),
      },
      {
        path: 'batch-processing',
        title: 'batchProcessing',
        loadComponent: () => import('./batch/batch-processing.component').then((m) => m.BatchProcessingComponent),
      },
      {
        path: 'advanced',
        title: 'advanced',
        loadComponent: () => import('./history/advanced.component').then((m) => m.AdvancedComponent),
      },
      {
        path: 'companies-list',
        title: 'companies',
        loadComponent: () => import('./companies/companies-list.component').then((m) => m.CompaniesListComponent),
      },
    ],
  },
  // Where the CRM sends administrators back to.
  { path: 'v', pathMatch: 'full', redirectTo: 'settings/verify-callback' },
];
