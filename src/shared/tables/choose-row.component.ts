import { Component, input } from '@angular/core';
import type { Selection } from './selection';

/** The tick box of a row, for its first cell. */
@Component({
  selector: 'zn-choose-row',
  template: `
    <label class="check">
      <input
        type="checkbox"
        [attr.id]="boxId()"
        [checked]="selection().has(row())"
        (change)="selection().toggle(row())"
      />
      <span class="hidden">{{ name() }}</span>
    </label>
  `,
})
export class ChooseRowComponent<T> {
  readonly selection = input.required<Selection<T>>();
  readonly row = input.required<T>();
  /** What the row is called. */
  readonly name = input.required<string>();
  readonly boxId = input<string>();
}
