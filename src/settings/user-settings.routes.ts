import type { Routes } from '@angular/router';
import { UserSettingsComponent } from './user-settings.component';
import { AccountTabGuard, SettingsAccessGuard } from './user-settings.guards';
import {
  accountModelResolver,
  adminPrivacySettingsResolver,
  notificationsModelResolver,
  privacySettingsResolver,
  pureAdminResolver,
  userIdResolver,
} from './user-settings.resolvers';

/** A member's settings. Each tab finds its data loaded; `userId` and `pureAdmin` reach all of them. */
export const userSettingsRoutes: Routes = [
  {
    path: '',
    component: UserSettingsComponent,
    canActivate: [SettingsAccessGuard],
    resolve: { userId: userIdResolver, pureAdmin: pureAdminResolver },
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'account' },
      {
        path: 'account',
        title: 'account',
        canActivate: [AccountTabGuard],
        resolve: { model: accountModelResolver },
        loadComponent: () => import('./account/account.component').then((m) => m.AccountComponent),
      },
      {
        path: 'notifications',
        title: 'notifications',
        resolve: { model: notificationsModelResolver },
        loadComponent: () => import('./notifications/notifications.component').then((m) => m.NotificationsComponent),
      },
      {
        path: 'privacy',
        title: 'privacy',
        resolve: { privacySettings: privacySettingsResolver, adminPrivacySettings: adminPrivacySettingsResolver },
        loadComponent: () => import('./privacy/privacy.component').then((m) => m.PrivacyComponent),
      },
      {
        path: 'subscriptions',
        title: 'subscriptions',
        loadComponent: () =>
          import('./subscriptions/settings-subscriptions.component').then((m) => m.SettingsSubscriptionsComponent),
      },
    ],
  },
];
