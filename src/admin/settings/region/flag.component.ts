import { Component, computed, input, linkedSignal } from '@angular/core';

/** The small flag beside the name of a language. A culture without a picture keeps an empty place. */
@Component({
  selector: 'zn-flag',
  template: `
    @if (!isMissing()) {
      <img alt="" width="20" height="14" [src]="address()" (error)="isMissing.set(true)" />
    }
  `,
  styles: `
    :host {
      flex: none;
      display: block;
      inline-size: 20px;
      block-size: 14px;
      overflow: hidden;
      border-radius: 3px;
      box-shadow: 0 0 0 1px var(--line);
      background: var(--sunken);
    }
  `,
})
export class FlagComponent {
  readonly culture = input.required<string>();

  protected readonly address = computed(() => `assets/icons/flags/flag-${this.culture()}.svg`);
  protected readonly isMissing = linkedSignal({ source: this.address, computation: () => false });
}
