/*
 * Shows the permission manager at the root path, under the title 'Affiliations'.
 */
import type { Routes } from '@angular/router';
import { PermissionManagerComponent } from './permission-manager.component';

export const affiliationsRoutes: Routes = [{ path: '', title: 'Affiliations', component: PermissionManagerComponent }];
