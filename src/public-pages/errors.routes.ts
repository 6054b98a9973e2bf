import type { Routes } from '@angular/router';
import { E404Component } from './errors/e404.component';
import { E500Component } from './errors/e500.component';
import { LoginFailComponent } from './errors/login-fail.component';

/** What is shown for an address that leads nowhere, a page without data, and a failed outside sign-in. */
export const errorsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '404' },
  { path: '404', title: 'pageCouldNotBeFound', component: E404Component },
  { path: '500', title: 'thisPageIsUnavailable', component: E500Component },
  { path: 'login-failed', title: 'loginErrorPage_LoginUnsuccessful', component: LoginFailComponent },
];
