import { Component, input } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import { PageHeadComponent } from './page-head.component';

/** The frame of an administration or settings page: its title above the cards that the page brings. */
@Component({
  selector: 'zn-content',
  imports: [PageHeadComponent, TranslatePipe],
  template: `
    @if (titleKey(); as key) {
      <zn-page-head titleId="page-title" [heading]="key | translate" [section]="section() | translate" />
    }
    <ng-content />
  `,
  host: { class: 'stack' },
})
export class ContentComponent {
  readonly titleKey = input<string>();
  /** Text key of what the page belongs to. */
  readonly section = input<string>();
}
