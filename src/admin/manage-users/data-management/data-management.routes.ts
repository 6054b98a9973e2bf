import type { Routes } from '@angular/router';
import { UserDataManagementComponent } from './user-data-management.component';

export const dataManagementRoutes: Routes = [
  { path: '', title: 'dataManagement', component: UserDataManagementComponent },
];
