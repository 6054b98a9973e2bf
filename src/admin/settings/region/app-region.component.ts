import { Component } from '@angular/core';
import { PlatformLanguagesComponent } from './platform-languages.component';
import { TimeAndDateComponent } from './time-and-date.component';
import { TranslationFileComponent } from './translation-file.component';

/** Where the community is at home, and what it speaks. Every change is saved at once. */
@Component({
  selector: 'app-region',
  imports: [PlatformLanguagesComponent, TimeAndDateComponent, TranslationFileComponent],
  template: `
    <platform-languages />
    <time-and-date />
    <translation-file />
  `,
  host: { class: 'stack narrow' },
})
export class AppRegionComponent {}
