import type { Routes } from '@angular/router';
import { InternalLoginComponent } from './internal-login/internal-login.component';

/** The bare sign-in page. */
export const internalLoginRoutes: Routes = [
  { path: '', pathMatch: 'full', title: 'signIn', component: InternalLoginComponent },
];
