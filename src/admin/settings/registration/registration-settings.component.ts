import { Component } from '@angular/core';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ExtraTermsComponent } from './extra-terms.component';
import { AuthenticationSettingsComponent } from './sign-in/authentication-settings.component';

/** How people come in: the ways to sign in, and the community's own terms. */
@Component({
  selector: 'registration-settings',
  imports: [AuthenticationSettingsComponent, ExtraTermsComponent, TranslatePipe],
  template: `
    <div class="page-head">
      <h1>{{ 'registrationSettings' | translate }}</h1>
    </div>
    <authentication-settings />
    <extra-terms />
  `,
  host: { class: 'stack narrow' },
})
export class RegistrationSettingsComponent {}
