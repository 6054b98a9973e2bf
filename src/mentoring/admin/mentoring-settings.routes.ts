/*
 * Shows the mentoring settings at the bare address of these routes.
 */
import type { Routes } from '@angular/router';
import { AdminMentoringSettingsComponent } from './admin-mentoring-settings.component';

export const mentoringSettingsRoutes: Routes = [
  { path: '', title: 'mentoringSettings', component: AdminMentoringSettingsComponent },
];
