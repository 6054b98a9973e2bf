import { Component, input } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';

/** The frame of an administration or settings page: its title above the cards that the page brings. */
@Component({
  selector: 'zn-content',
  imports: [TranslatePipe],
  template: `
    @if (titleKey(); as key) {
      <div class="page-head">
        <h1 id="page-title">{{ key | translate }}</h1>
      </div>
    }
    <ng-content />
  `,
  host: { class: 'stack' },
})
export class ContentComponent {
  readonly titleKey = input<string>();
}
