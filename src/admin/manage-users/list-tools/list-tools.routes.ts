import type { Route } from '@angular/router';

/** A tab beside what waits for approval. */
export const listToolsRoute: Route = {
  path: 'list-tools',
  title: 'listTools',
  loadComponent: () => import('./admin-list-tools.component').then((m) => m.AdminListToolsComponent),
};
