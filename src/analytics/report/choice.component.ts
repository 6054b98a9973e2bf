import { Component, input, model } from '@angular/core';

let nextId = 0;

/** Views of the same figures, one of which is on show. */
@Component({
  selector: 'analytics-choice',
  template: `
    @for (option of options(); track option.title) {
      <label class="check">
        <input type="radio" [checked]="option === chosen()" [name]="name" (change)="chosen.set(option)" />
        {{ option.title }}
      </label>
    }
  `,
  styles: `
    :host {
      column-gap: var(--s-5);
      /* In the PDF file, where widths are rounded, the last one would wrap. */
      padding-inline-end: 2px;
    }
  `,
  host: { class: 'line', role: 'radiogroup', '[attr.aria-label]': 'label()' },
})
export class ChoiceComponent<T extends { title: string }> {
  readonly label = input.required<string>();
  readonly options = input.required<readonly T[]>();
  readonly chosen = model.required<T>();

  protected readonly name = `analytics-choice-${nextId++}`;
}
