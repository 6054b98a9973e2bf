import { Component, input } from '@angular/core';

/** One state of a piece on the kit page. */
@Component({
  selector: 'kit-state',
  template: `
    <h2>{{ name() }}</h2>
    <ng-content />
  `,
  host: { class: 'card stack' },
})
export class KitStateComponent {
  readonly name = input.required<string>();
}
