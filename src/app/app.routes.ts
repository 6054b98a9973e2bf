/*
 * Maps the first part of an address to an area and imports that area's code on demand. The router
 * tries the entries from top to bottom, so the named addresses stand before the last empty path,
 * which matches by prefix and would otherwise be tried for them too. Where canLoad is set, the
 * guard answers before the import starts.
 */
import type { Routes } from '@angular/router';
import { AuthGuard } from '../core/guards/auth.guard';
import { recogniseMember } from '../core/guards/recognise-member.guard';
import { kitRoutes } from '../shared/kit-page/kit.routes';

/** Which area an address opens. The order counts: the first area that knows the address gets it. */
export const routes: Routes = [
  { path: 'redirectToRoot', redirectTo: '/' },
  ...kitRoutes,
  {
    path: 'admin',
    data: { role: 'admin' },
    canLoad: [AuthGuard],
    loadChildren: () => import('./admin/admin.routes').then((m) => m.adminRoutes),
  },
  {
    path: 'account',
    loadComponent: () => import('./layout/area-frame.component').then((m) => m.AreaFrameComponent),
    loadChildren: () => import('../account/account.routes').then((m) => m.accountRoutes),
  },
  {
    path: 'errors',
    loadChildren: () => import('../public-pages/errors.routes').then((m) => m.errorsRoutes),
  },
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./layout/visitor-frame.component').then((m) => m.VisitorFrameComponent),
    loadChildren: () => import('../public-pages/home.routes').then((m) => m.homeRoutes),
  },
  {
    // Only the first segment is compared, and none is consumed, so 'privacy-policy' is still there
    // for the child routes to match. Without a first segment the result is null, which means no
    // match.
    matcher: ([first]) => (first && ['privacy-policy', 'terms-of-use'].includes(first.path) ? { consumed: [] } : null),
    canActivate: [recogniseMember],
    loadComponent: () => import('./layout/area-frame.component').then((m) => m.AreaFrameComponent),
    loadChildren: () => import('../public-pages/legal-pages.routes').then((m) => m.legalPagesRoutes),
  },
  {
    path: 'login',
    loadChildren: () => import('../public-pages/internal-login.routes').then((m) => m.internalLoginRoutes),
  },
  {
    path: 'manage-notifications-settings',
    title: 'settings',
    loadComponent: () =>
      import('../settings/notifications/logged-out-notifications-settings.component').then(
        (m) => m.LoggedOutNotificationsSettingsComponent,
      ),
  },
  {
    path: '',
    canLoad: [AuthGuard],
    // The empty path uses up nothing: for /feed the child routes still receive 'feed'.
    loadChildren: () => import('./portal/portal.routes').then((m) => m.portalRoutes),
  },
  { path: '**', redirectTo: '/' },
];
