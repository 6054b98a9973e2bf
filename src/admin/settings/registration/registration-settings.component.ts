import { Component } from '@angular/core';
import { PageHeadComponent } from '../../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { ExtraTermsComponent } from './extra-terms.component';
import { AuthenticationSettingsComponent } from './sign-in/authentication-settings.component';

/** How people come in: the ways to sign in, and the community's own terms. */
@Component({
  selector: 'registration-settings',
  imports: [AuthenticationSettingsComponent, ExtraTermsComponent, PageHeadComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="'registrationSettings' | translate" />
    <authentication-settings />
    <extra-terms />
  `,
  host: { class: 'stack narrow' },
})
export class RegistrationSettingsComponent {}
