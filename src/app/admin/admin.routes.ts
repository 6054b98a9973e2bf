import type { Routes } from '@angular/router';
import { provideVideoCalls } from '../../calls/provide-video-calls';
import { AuthGuard } from '../../core/guards/auth.guard';
import { PermissionsGuard } from '../../core/guards/permissions.guard';
import { provideAreaPages } from '../../core/navigation/area-pages';
import { adminAreas, areas } from '../areas';
import { AdminComponent } from './admin.component';
import { CrmTypeGuard } from './crm-type.guard';
import { GeneralSettingsGuard } from './general-settings.guard';

/** The administration. Each of its parts loads when it is first visited. */
export const adminRoutes: Routes = [
  {
    path: '',
    component: AdminComponent,
    providers: [provideAreaPages(areas), provideVideoCalls()],
    canActivate: [AuthGuard, PermissionsGuard, GeneralSettingsGuard, CrmTypeGuard],
    children: adminAreas,
  },
];
