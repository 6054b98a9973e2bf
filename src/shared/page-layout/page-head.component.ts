import { Component, input } from '@angular/core';

/**
 * The head of a page: its title with what can be done here beside it, and `.tabs` below. A `.way-back` stands above the
 * title.
 */
@Component({
  selector: 'zn-page-head',
  template: `
    <div class="page-head">
      <ng-content select=".way-back" />
      @if (heading() !== null) {
        @if (isPart()) {
          <h2>
            <bdi>{{ heading() }}</bdi>
          </h2>
        } @else {
          <h1>
            <bdi>{{ heading() }}</bdi>
          </h1>
        }
      }
      <ng-content />
    </div>
    <ng-content select=".tabs" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PageHeadComponent {
  /** None where the title has something of its own around it: it stands inside then. */
  readonly heading = input<string | null>(null);
  /** For a page inside another one, which has the title of the whole. */
  readonly isPart = input(false);
}
