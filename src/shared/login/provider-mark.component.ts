/*
 * Draws the mark of a login provider from its name. Google's comes from the icon registry under
 * googleIcon, which must be registered beforehand; the others are single paths from a table, drawn
 * in the text colour around them. A name found in neither place renders nothing, so callers can
 * pass any provider without checking. The host has no box of its own, so the mark is laid out as
 * if it were a direct child of, say, the button around it.
 */
import { Component, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';

/** On a field of 24 by 24. */
const outlines: Readonly<Record<string, string>> = {
  LinkedIn:
    'M19 3a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h14m-.5 15.5v-5.3a3.26 3.26 0 0 0-3.26-3.26c-.85 0-1.84.52-2.32 1.3v-1.11h-2.79v8.37h2.79v-4.93c0-.77.62-1.4 1.39-1.4a1.4 1.4 0 0 1 1.4 1.4v4.93h2.79M6.88 8.56a1.68 1.68 0 0 0 1.68-1.68c0-.93-.75-1.69-1.68-1.69a1.69 1.69 0 0 0-1.69 1.69c0 .93.76 1.68 1.69 1.68m1.39 9.94v-8.37H5.5v8.37h2.77z',
  Facebook:
    'M12 2.04C6.5 2.04 2 6.53 2 12.06c0 5 3.66 9.15 8.44 9.9v-7H7.9v-2.9h2.54V9.85c0-2.51 1.49-3.89 3.78-3.89 1.09 0 2.23.19 2.23.19v2.47h-1.26c-1.24 0-1.63.77-1.63 1.56v1.88h2.78l-.45 2.9h-2.33v7A10 10 0 0 0 22 12.06c0-5.53-4.5-10.02-10-10.02z',
  Apple:
    'M18.71 19.5c-.83 1.24-1.71 2.45-3.05 2.47-1.34.03-1.77-.79-3.29-.79-1.53 0-2 .77-3.27.82-1.31.05-2.3-1.32-3.14-2.53C4.25 17 2.94 12.45 4.7 9.39c.87-1.52 2.43-2.48 4.12-2.51 1.28-.02 2.5.87 3.29.87.78 0 2.26-1.07 3.81-.91.65.03 2.47.26 3.64 1.98-.09.06-2.17 1.28-2.15 3.81.03 3.02 2.65 4.03 2.68 4.04-.03.07-.42 1.44-1.38 2.83M13 3.5c.73-.83 1.94-1.46 2.94-1.5.13 1.17-.34 2.35-1.04 3.19-.69.85-1.83 1.51-2.95 1.42-.15-1.15.41-2.35 1.05-3.11z',
};

/** The mark of an outside provider. Single sign-on has none. */
@Component({
  selector: 'zn-provider-mark',
  imports: [MatIcon],
  template: `
    @if (name() === 'Google') {
      <mat-icon class="i" svgIcon="googleIcon" />
    } @else if (outlines[name()]; as outline) {
      <svg class="i" aria-hidden="true" viewBox="0 0 24 24"><path [attr.d]="outline" /></svg>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    svg {
      fill: currentColor;
      stroke: none;
    }
  `,
})
export class ProviderMarkComponent {
  /**
   * Compared exactly, including case: google would find no mark.
   */
  readonly name = input.required<string>();

  /**
   * Makes the table of the module available to the template.
   */
  protected readonly outlines = outlines;
}
