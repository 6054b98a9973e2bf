import { Component, input } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';

/** The frame of an administration or settings page: its title above the cards that the page brings. */
@Component({
  selector: 'zn-content',
  imports: [TranslatePipe],
  template: `
    @if (titleKey(); as key) {
      <h1 class="title" id="page-title">{{ key | translate }}</h1>
    }
    <ng-content />
  `,
  host: { class: 'stack' },
})
export class ContentComponent {
  readonly titleKey = input<string>();
}
