import type { Routes } from '@angular/router';
import { AuthGuard } from '../core/guards/auth.guard';

/** Which area an address opens. The order counts: the first area that knows the address gets it. */
export const routes: Routes = [
  { path: 'redirectToRoot', redirectTo: '/' },
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./layout/visitor-frame.component').then((m) => m.VisitorFrameComponent),
  },
  {
    path: '',
    canLoad: [AuthGuard],
    loadChildren: () => import('./portal/portal.routes').then((m) => m.portalRoutes),
  },
  { path: '**', redirectTo: '/' },
];
