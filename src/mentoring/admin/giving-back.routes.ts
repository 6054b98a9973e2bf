/*
 * Leads the bare address on to the page with the ways of helping.
 */
import type { Routes } from '@angular/router';
import { GivingBackComponent } from './giving-back.component';

export const givingBackRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'willing-to-help' },
  { path: 'willing-to-help', title: 'willingToHelpSettings', component: GivingBackComponent },
];
