import type { Routes } from '@angular/router';
import { ErrorPageComponent } from './errors/error-page.component';
import { LoginFailComponent } from './errors/login-fail.component';

/** What is shown for an address that leads nowhere, a page without data, and a failed outside sign-in. */
export const errorsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '404' },
  {
    path: '404',
    component: ErrorPageComponent,
    data: { titleKey: 'pageCouldNotBeFound', textKey: 'brokenLinkOrPageRemoved', hasHomeLink: true },
  },
  {
    path: '500',
    component: ErrorPageComponent,
    data: { titleKey: 'thisPageIsUnavailable', textKey: 'tryAgainLater' },
  },
  { path: 'login-failed', component: LoginFailComponent },
];
