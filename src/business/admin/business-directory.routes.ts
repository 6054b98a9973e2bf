import type { Routes } from '@angular/router';
import { BusinessDirectoryGuard } from '../../core/guards/business-directory.guard';
import { AdminBusinessDirectoryComponent } from './admin-business-directory.component';

/** Platforms without a business directory learn what it would bring them. */
export const businessDirectoryRoutes: Routes = [
  {
    path: '',
    title: 'businessDirectorySettings',
    component: AdminBusinessDirectoryComponent,
    canActivate: [BusinessDirectoryGuard],
    data: { feature: 'businessDirectory', redirectUrl: '/admin/static-pages/landing-page/businessDirectory' },
  },
];
