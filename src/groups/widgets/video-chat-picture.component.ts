/*
 * Draws a still picture of a call as inline SVG: two clouds, coloured tiles with a figure in each,
 * and a larger figure with a laptop below them. It takes no input, and its colours come from
 * custom properties of the page, so it changes with them.
 */
import { Component } from '@angular/core';

/** People in a video call, for rooms without a picture of their own. */
@Component({
  selector: 'video-chat-picture',
  template: `
    <svg role="presentation" viewBox="0 0 372 218">
      <path class="cloud" d="M22 44a12 12 0 0 1 20-8 15 15 0 0 1 28 6 9 9 0 0 1 0 18H30a8 8 0 0 1-8-16z" />
      <path class="cloud" d="M300 30a10 10 0 0 1 17-6 13 13 0 0 1 24 5 8 8 0 0 1 0 16h-34a8 8 0 0 1-7-15z" />
      @for (tile of tiles; track $index) {
        <g [attr.transform]="tile.place">
          <rect width="72" height="56" rx="10" [style.fill]="tile.colour" />
          <circle cx="36" cy="23" r="10" />
          <path d="M16 56c1-13 9-19 20-19s19 6 20 19z" />
        </g>
      }
      <g class="guest" transform="translate(150 142)">
        <circle cx="36" cy="14" r="13" />
        <path d="M8 76c1-30 12-43 28-43s27 13 28 43z" />
        <rect class="laptop" x="6" y="44" width="60" height="32" rx="4" />
      </g>
    </svg>
  `,
  styles: `
    svg {
      display: block;
      inline-size: 100%;
      background: var(--primary-soft);
    }

    g {
      fill: var(--surface);
    }

    .cloud {
      fill: var(--surface);
    }

    .guest {
      fill: var(--primary-ink);
    }

    .laptop {
      fill: var(--text-soft);
    }
  `,
})
export class VideoChatPictureComponent {
  /**
   * Tiles are 72 by 56, in columns 88 apart and rows 70 apart, which leaves gaps of 16 and 14. The
   * middle place of the lower row, at 150 86, stays empty above the guest, who is drawn from 150
   * 142 downwards.
   */
  protected readonly tiles = [
    { place: 'translate(62 16)', colour: 'var(--chart-2)' },
    { place: 'translate(150 16)', colour: 'var(--chart-3)' },
    { place: 'translate(238 16)', colour: 'var(--chart-4)' },
    { place: 'translate(62 86)', colour: 'var(--chart-5)' },
    { place: 'translate(238 86)', colour: 'var(--chart-6)' },
  ];
}
