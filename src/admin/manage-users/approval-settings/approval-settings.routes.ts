import type { Route } from '@angular/router';

/** A tab beside what waits for approval. */
export const approvalSettingsRoute: Route = {
  path: 'settings',
  title: 'approvalSettings',
  loadComponent: () => import('./approval-settings.component').then((m) => m.ApprovalSettingsComponent),
};
