import { Component } from '@angular/core';

/** Fills the place of something that is still loading. */
@Component({
  selector: 'zn-spinner',
  template: `<span class="spin"></span>`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      block-size: 110px;
    }

    .spin {
      inline-size: 50px;
      block-size: 50px;
    }
  `,
})
export class SpinnerComponent {}
