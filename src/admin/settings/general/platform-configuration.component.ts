import { Component } from '@angular/core';
import { AlumniDepartmentContactDetailsComponent } from './contact-details.component';
import { VideoIntegrationComponent } from '../video-integration/video-integration.component';
import { IntegrationKeyComponent } from './integration-key.component';

/** The general settings: one card a topic, each with its own save. */
@Component({
  selector: 'platform-configuration',
  imports: [AlumniDepartmentContactDetailsComponent, IntegrationKeyComponent, VideoIntegrationComponent],
  template: `
    <alumni-department-contact-details />
    <integration-key />
    <video-integration />
  `,
  host: { class: 'stack narrow' },
})
export class PlatformConfigurationComponent {}
