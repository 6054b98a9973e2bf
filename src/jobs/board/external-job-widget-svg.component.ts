import { Component } from '@angular/core';

/** A desk by a window, for a banner without a picture of its own. */
@Component({
  selector: 'zn-external-job-widget-svg',
  template: `
    <svg aria-hidden="true" viewBox="0 0 328 176">
      <path class="ground" d="M0 0h328v176H0z" />
      <path class="far" d="M188 22h108v76H188z" />
      <path class="near" d="M188 98V74l30-22 24 18 20-12 34 24v16z" />
      <circle class="light" cx="270" cy="42" r="9" />
      <path class="far" d="M66 62h92v58H66zM104 120h16v12h-16z" />
      <path class="near" d="M30 132h268v8H30zM48 140h8v36h-8zM272 140h8v36h-8z" />
      <path class="light" d="M76 74h44v5H76zM76 86h62v5H76zM76 98h30v5H76zM222 112h20v20h-20z" />
      <path class="line" d="M242 117c10 0 10 10 0 10M228 106c-3-5 3-6 0-11M236 106c-3-5 3-6 0-11" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      inline-size: 100%;
    }

    .ground {
      fill: var(--primary-soft);
    }

    .far {
      fill: color-mix(in srgb, var(--primary) 30%, var(--surface));
    }

    .near {
      fill: var(--primary);
    }

    .light {
      fill: var(--surface);
    }

    .line {
      fill: none;
      stroke: var(--primary);
      stroke-width: 2;
    }
  `,
})
export class ExternalJobWidgetSvgComponent {}
