import type { Routes } from '@angular/router';
import { AppAccountComponent } from './app-account.component';
import { EmailChangeVerificationGuard } from './email-change/email-change-verification.guard';
import { providerAnswer } from './provider-answer';
import { beginsHere } from './registration/begins-here.guard';

/** What people do before, or while, they become members. */
export const accountRoutes: Routes = [
  {
    path: '',
    component: AppAccountComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'registration' },
      {
        path: 'registration',
        canActivate: [beginsHere],
        resolve: { providerAnswer },
        loadComponent: () => import('./registration/registration.component').then((m) => m.RegistrationComponent),
      },
      { path: 'willings', loadComponent: () => import('./willings.component').then((m) => m.WillingsComponent) },
      {
        path: 'forgotPassword',
        title: 'forgotPassword_ResetPassword',
        loadComponent: () =>
          import('./forgot-password/forgot-password.component').then((m) => m.RegisterForgotPasswordComponent),
      },
      {
        path: 'sync',
        title: 'findYourAccount',
        resolve: { providerAnswer },
        loadComponent: () =>
          import('./find-account/login-add-another.component').then((m) => m.LoginAddAnotherComponent),
      },
      {
        path: 'email-change-verification',
        title: 'EmailVerification',
        canActivate: [EmailChangeVerificationGuard],
        loadComponent: () =>
          import('./email-change/email-change-verification.component').then((m) => m.EmailChangeVerificationComponent),
      },
      {
        path: 'sso',
        resolve: { providerAnswer },
        loadComponent: () => import('./sso-link.component').then((m) => m.SsoLinkComponent),
      },
    ],
  },
];
