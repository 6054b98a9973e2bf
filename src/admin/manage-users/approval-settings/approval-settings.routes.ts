import type { Route } from '@angular/router';

/** A tab beside what waits for approval. */
export const approvalSettingsRoute: Route = {
  path: 'settings',
  loadComponent: () => import('./approval-settings.component').then((m) => m.ApprovalSettingsComponent),
};
