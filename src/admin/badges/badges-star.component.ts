import { Component } from '@angular/core';

/** A star on a stand, for the pages about badges. */
@Component({
  selector: 'badges-star',
  template: `
    <svg aria-hidden="true" class="flip" viewBox="0 0 340 156">
      <path class="wave" d="M20 156C70 70 130 120 180 60S280 30 340 0v156z" />
      <path class="wave" d="M90 156c40-50 90-20 130-50s80-20 120-50v100z" />
      <ellipse class="shadow" cx="236" cy="142" rx="66" ry="5" />
      <path class="grey" d="M186 128h100v13H186zM206 108h60v9h-60z" />
      <path class="gold" d="M196 117h80v11h-80zM229 86h14v22h-14z" />
      <path
        class="gold"
        stroke-linejoin="round"
        stroke-width="8"
        d="M236 14L247.2 38.6L274 41.6L254.1 59.9L259.5 86.4L236 73L212.5 86.4L217.9 59.9L198 41.6L224.8 38.6Z"
      />
      <path class="shade" d="M236 14L247.2 38.6L274 41.6L254.1 59.9L259.5 86.4L236 73Z" />
      @for (place of sparkles; track place) {
        <path
          class="sparkle"
          d="M0-10C1-2 2-1 10 0 2 1 1 2 0 10-1 2-2 1-10 0-2-1-1-2 0-10z"
          [attr.opacity]="1 - $index * 0.25"
          [attr.transform]="place"
        />
      }
    </svg>
  `,
  styles: `
    svg {
      display: block;
      inline-size: 100%;
    }

    .wave {
      fill: var(--text);
      opacity: 0.04;
    }

    .shadow {
      fill: var(--text);
      opacity: 0.12;
    }

    .grey {
      fill: #b9b5ab;
    }

    .gold {
      fill: #e8b52c;
      stroke: #e8b52c;
    }

    .shade {
      fill: #b98400;
      opacity: 0.35;
    }

    .sparkle {
      fill: var(--ok);
    }
  `,
})
export class BadgesStarComponent {
  protected readonly sparkles = ['translate(168 44)', 'translate(300 78) scale(0.8)', 'translate(182 88) scale(0.6)'];
}
