import { Component, input } from '@angular/core';

/** One state of a piece on the kit page. */
@Component({
  selector: 'kit-state',
  template: `
    <h3>{{ name() }}</h3>
    <ng-content />
  `,
  host: { class: 'card stack' },
})
export class KitStateComponent {
  readonly name = input.required<string>();
}
