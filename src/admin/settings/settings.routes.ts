/*
 * Maps the settings pages to components that are loaded when their route is first opened. The
 * empty path leads to the general page and needs the full match, because an empty prefix would
 * match any address.
 */
import type { Routes } from '@angular/router';

/** The pages that edit settings of the whole platform. */
export const settingsRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'general' },
  {
    path: 'general',
    title: 'generalSettings',
    loadComponent: () =>
      import('./general/platform-configuration.component').then((m) => m.PlatformConfigurationComponent),
  },
  {
    path: 'automatic-widgets',
    title: 'automaticWidgets',
    loadComponent: () =>
      import('./automatic-widgets/general-settings.component').then((m) => m.GeneralSettingsComponent),
  },
  {
    path: 'admins',
    title: 'adminsSettings',
    loadComponent: () => import('./admins/admins-settings.component').then((m) => m.AdminsSettingsComponent),
  },
  {
    path: 'region',
    title: 'regionSettings',
    loadComponent: () => import('./region/app-region.component').then((m) => m.AppRegionComponent),
  },
  {
    path: 'registration',
    title: 'registrationSettings',
    // Brings its own list of child routes, so pages below registration are added there and not
    // here.
    loadChildren: () => import('./registration/registration.routes').then((m) => m.registrationSettingsRoutes),
  },
];
