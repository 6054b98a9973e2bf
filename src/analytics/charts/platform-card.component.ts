import { Component, input, output } from '@angular/core';
import { FormatNumberPipe } from './format-number.pipe';

/** A number in the colour that a chart or a table has for it. Choosing it shows or hides what it counts. */
@Component({
  selector: 'platform-card',
  imports: [FormatNumberPipe],
  template: `
    <label class="stat">
      <input
        class="hidden"
        [attr.data-not-printed]="group() && ''"
        [attr.name]="group()"
        [checked]="isActive()"
        [type]="group() ? 'radio' : 'checkbox'"
        (change)="toggled.emit()"
      />
      @if (subTitle()) {
        <span class="small soft">{{ subTitle() }}</span>
      }
      <b>{{ value() | formatNumber }}</b>
      <span class="name" dir="auto">{{ name() }}</span>
      @if (status()) {
        <span class="small soft">{{ status() }}</span>
      }
    </label>
  `,
  styles: `
    :host {
      display: grid;
      min-inline-size: 0;
    }
    label {
      position: relative;
      padding: var(--s-3) var(--s-4);
      border: 1px solid var(--line);
      border-block-end: 4px solid var(--c);
      border-radius: var(--r-m);
      overflow-wrap: anywhere;
      cursor: pointer;
      transition: background var(--fast);
    }
    b {
      color: var(--c);
    }
    label:hover {
      background: var(--hover);
    }
    label:has(:checked) {
      border-color: var(--c);
      background: color-mix(in oklab, var(--c) 12%, var(--surface));
    }
    label:has(:focus-visible) {
      outline: 2px solid var(--focus);
      outline-offset: 2px;
    }
  `,
  host: { '[style.--c]': 'color()' },
})
export class PlatformCardComponent {
  readonly color = input.required<string>();
  readonly name = input.required<string>();
  readonly value = input.required<number>();
  readonly subTitle = input<string>();
  readonly status = input<string>();
  readonly isActive = input(false);
  /** Of the cards with the same one only one is active. Which it is means nothing on paper. */
  readonly group = input<string>();

  readonly toggled = output();
}
