/*
 * Shows the page of profile attributes at the empty path, relative to wherever these routes are
 * mounted.
 */
import type { Routes } from '@angular/router';
import { AdminManageUsersCategoryFieldsComponent } from './admin-manage-users-category-fields.component';

export const profileAttributesRoutes: Routes = [
  { path: '', title: 'profileAttributes', component: AdminManageUsersCategoryFieldsComponent },
];
