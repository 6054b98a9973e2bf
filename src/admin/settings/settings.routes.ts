import type { Routes } from '@angular/router';

/** The pages that edit settings of the whole platform. */
export const settingsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'general' },
  {
    path: 'general',
    loadComponent: () =>
      import('./general/platform-configuration.component').then((m) => m.PlatformConfigurationComponent),
  },
  {
    path: 'automatic-widgets',
    loadComponent: () =>
      import('./automatic-widgets/general-settings.component').then((m) => m.GeneralSettingsComponent),
  },
  {
    path: 'admins',
    loadComponent: () => import('./admins/admins-settings.component').then((m) => m.AdminsSettingsComponent),
  },
  {
    path: 'region',
    loadComponent: () => import('./region/app-region.component').then((m) => m.AppRegionComponent),
  },
  {
    path: 'registration',
    loadChildren: () => import('./registration/registration.routes').then((m) => m.registrationSettingsRoutes),
  },
];
