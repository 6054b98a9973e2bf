import type { Routes } from '@angular/router';

/** The kit page exists while developing only: the production build drops the import together with its condition. */
export const kitRoutes: Routes =
  typeof ngDevMode === 'undefined' || ngDevMode
    ? [{ path: 'kit', loadComponent: () => import('./kit-page.component').then((m) => m.KitPageComponent) }]
    : [];
