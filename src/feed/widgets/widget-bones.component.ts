import { Component } from '@angular/core';

/** Stands where a widget will be as soon as it has arrived. */
@Component({
  selector: 'widget-bones',
  template: `
    <span class="bone"></span>
    @for (row of [1, 2, 3]; track row) {
      <span class="row"><span class="bone avatar"></span><span class="bone"></span></span>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host > .bone {
      inline-size: 50%;
      margin-block-end: var(--s-3);
    }
  `,
  host: { class: 'card', 'aria-busy': 'true' },
})
export class WidgetBonesComponent {}
