import { Component } from '@angular/core';
import { AlumniDepartmentContactDetailsComponent } from './contact-details.component';
import { IntegrationKeyComponent } from './integration-key.component';

/** The general settings: one card a topic, each with its own save. */
@Component({
  selector: 'platform-configuration',
  imports: [AlumniDepartmentContactDetailsComponent, IntegrationKeyComponent],
  template: `
    <alumni-department-contact-details />
    <integration-key />
  `,
  host: { class: 'stack narrow' },
})
export class PlatformConfigurationComponent {}
