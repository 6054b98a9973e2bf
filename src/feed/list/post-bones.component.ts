import { Component } from '@angular/core';

/** Stands where a post will be as soon as it has arrived. */
@Component({
  selector: 'post-bones',
  template: `
    <div class="post-head">
      <span class="bone avatar l"></span>
      <div class="stack"><span class="bone name"></span><span class="bone date"></span></div>
    </div>
    <div class="post-text stack"><span class="bone"></span><span class="bone"></span></div>
    <div class="bone picture"></div>
  `,
  styles: `
    :host {
      display: block;
    }

    .name {
      inline-size: 60%;
    }

    .date {
      inline-size: 40%;
    }

    .picture {
      block-size: 180px;
      margin-inline: 0;
      border-radius: 0;
    }
  `,
  host: { class: 'card post', 'aria-busy': 'true' },
})
export class PostBonesComponent {}
