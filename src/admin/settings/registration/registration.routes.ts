import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { RegistrationSettingsComponent } from './registration-settings.component';
import { AuthenticationSettingsEffects } from './sign-in/authentication-settings.effects';
import { authenticationSettingsFeature } from './sign-in/authentication-settings.state';

/** How people sign in, and what they agree to when they register. */
export const registrationSettingsRoutes: Routes = [
  {
    path: '',
    component: RegistrationSettingsComponent,
    providers: [provideState(authenticationSettingsFeature), provideEffects(AuthenticationSettingsEffects)],
  },
];
