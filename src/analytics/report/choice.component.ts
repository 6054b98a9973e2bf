/*
 * A group of radio buttons drawn as a toggle, which writes the picked option back to its parent.
 * Options are compared by identity, so the chosen one must be an object out of the list itself: an
 * equal copy leaves all of them off. Titles have to differ.
 */
import { Component, input, model } from '@angular/core';

let nextId = 0;

/** Views of the same figures, one of which is on show. */
@Component({
  selector: 'analytics-choice',
  template: `
    @for (option of options(); track option.title) {
      <label [class.on]="option === chosen()">
        <input
          class="hidden"
          type="radio"
          [checked]="option === chosen()"
          [name]="name"
          (change)="chosen.set(option)"
        />
        <bdi>{{ option.title }}</bdi>
      </label>
    }
  `,
  styles: `
    :host {
      flex-wrap: wrap;
      justify-self: start;
    }
    label {
      cursor: pointer;
    }
    label:has(:focus-visible) {
      outline: 2px solid var(--focus);
    }
  `,
  host: { class: 'toggle', role: 'radiogroup', '[attr.aria-label]': 'label()' },
})
export class ChoiceComponent<T extends { title: string }> {
  readonly label = input.required<string>();
  readonly options = input.required<readonly T[]>();
  readonly chosen = model.required<T>();

  /**
   * Radio buttons that share a name switch each other off, so every instance takes its own:
   * analytics-choice-0, then analytics-choice-1.
   */
  protected readonly name = `analytics-choice-${nextId++}`;
}
