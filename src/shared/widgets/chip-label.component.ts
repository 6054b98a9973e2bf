import { Component, input, signal } from '@angular/core';

/** A label on one line. The pointer brings up its full text where it had to be cut. */
@Component({
  selector: 'zn-chip-label',
  template: `<ng-content />`,
  styles: `
    :host {
      display: inline-block;
    }
  `,
  host: {
    class: 'tag cut',
    dir: 'auto',
    '[style.max-inline-size.px]': 'maxWidth()',
    '[attr.title]': 'fullText()',
    '(pointerenter)': 'measure($event.currentTarget)',
  },
})
export class ChipLabelComponent {
  /** Pixels; null for no limit. */
  readonly maxWidth = input<number | null>(220);

  protected readonly fullText = signal<string | null>(null);

  protected measure(chip: EventTarget | null): void {
    const { clientWidth, scrollWidth, innerText } = chip as HTMLElement;
    this.fullText.set(clientWidth < scrollWidth ? innerText : null);
  }
}
