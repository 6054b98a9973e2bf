import { Component } from '@angular/core';

/** Stands where the page will be: the server sends it, and the client keeps it until the first page is ready. */
@Component({
  selector: 'app-shell',
  host: { 'aria-hidden': 'true' },
  template: `
    <div class="header"><span class="bone logo-bone"></span></div>
    <div class="frame plain">
      <div class="cols">
        <div class="stack">
          @for (card of [1, 2, 3]; track card) {
            <div class="card stack">
              <span class="line"><span class="bone avatar"></span><span class="bone name-bone"></span></span>
              <span class="bone"></span>
              <span class="bone"></span>
            </div>
          }
        </div>
        <div class="card stack desk">
          <span class="bone"></span>
          <span class="bone"></span>
        </div>
      </div>
    </div>
  `,
  styles: `
    .logo-bone {
      inline-size: 160px;
      block-size: 36px;
    }

    .name-bone {
      inline-size: 180px;
    }
  `,
})
export class AppShellComponent {}
