import { Component, signal } from '@angular/core';
import { PlatformLanguagesComponent } from './platform-languages.component';
import { TimeAndDateComponent } from './time-and-date.component';
import { TranslationFileComponent } from './translation-file.component';

/** Where the community is at home, and what it speaks. Every change is saved at once. */
@Component({
  selector: 'app-region',
  imports: [PlatformLanguagesComponent, TimeAndDateComponent, TranslationFileComponent],
  template: `
    <platform-languages (startsAnew)="isStartingAnew.set(true)" />
    <time-and-date />
    <translation-file />
  `,
  styles: `
    :host[inert] {
      opacity: 0.5;
    }
  `,
  host: { class: 'stack narrow', '[inert]': 'isStartingAnew()' },
})
export class AppRegionComponent {
  protected readonly isStartingAnew = signal(false);
}
