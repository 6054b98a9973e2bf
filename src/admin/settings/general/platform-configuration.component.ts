import { Component } from '@angular/core';
import { AlumniDepartmentContactDetailsComponent } from './contact-details.component';
import { SubscriptionComponent } from '../subscription/subscription.component';
import { VideoIntegrationComponent } from '../video-integration/video-integration.component';
import { IntegrationKeyComponent } from './integration-key.component';

/** The general settings: one card a topic, each with its own save. */
@Component({
  selector: 'platform-configuration',
  imports: [
    AlumniDepartmentContactDetailsComponent,
    IntegrationKeyComponent,
    SubscriptionComponent,
    VideoIntegrationComponent,
  ],
  template: `
    <alumni-department-contact-details />
    <zn-subscription />
    <integration-key />
    <video-integration />
  `,
  host: { class: 'stack narrow' },
})
export class PlatformConfigurationComponent {}
