/*
 * Filters the given pairs and lists what is left in their given order, from left to right even on
 * a page that runs the other way.
 */
import { Component, computed, input } from '@angular/core';

/**
 * The value is written out by interpolation, so an object needs to be turned into readable text
 * beforehand.
 */
export type Fact = readonly [label: string, value: unknown];

/** Labelled facts for developers; those without a value are left out. */
@Component({
  selector: 'zn-error-details',
  template: `
    <dl dir="ltr">
      @for (fact of known(); track $index) {
        <div>
          <dt>{{ fact[0] }}:</dt>
          <dd>{{ fact[1] }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      gap: var(--s-2);
      padding: var(--s-3);
      border: 1px solid var(--line);
      border-radius: var(--r-m);
      font: var(--t-small);
    }

    dt {
      font-weight: 700;
    }

    dd {
      padding-inline-start: var(--s-4);
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class ErrorDetailsComponent {
  readonly facts = input.required<readonly Fact[]>();

  /**
   * Only undefined and null drop out; 0, false and an empty text stay. From ['a', 0] and ['b',
   * null] the first remains.
   */
  protected readonly known = computed(() => this.facts().filter(([, value]) => value !== undefined && value !== null));
}
