import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  contentChild,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { rateLimit } from '../../core/browser/rate-limiter';

/** What a card takes at least, with the space beside it, in pixels. */
const CARD_WIDTH = 200;

/**
 * Cards side by side, with an arrow where more of them follow. Each is drawn by the template inside this element, which
 * is handed the card and its `index`.
 */
@Component({
  selector: 'zn-carousel',
  imports: [MatIcon, NgTemplateOutlet],
  template: `
    <div #strip class="tiles" (scroll)="updateArrows()">
      @for (card of cards(); track $index) {
        <ng-container [ngTemplateOutlet]="template()" [ngTemplateOutletContext]="{ $implicit: card, index: $index }" />
      }
    </div>
    <!-- The keyboard moves the strip by itself, with the link in focus; fingers do so too. -->
    @if (isMoreBefore()) {
      <button type="button" tabindex="-1" aria-hidden="true" class="icon-btn back desk" (click)="scroll(-1)">
        <mat-icon class="i flip">keyboard_arrow_left</mat-icon>
      </button>
    }
    @if (isMoreAfter()) {
      <button type="button" tabindex="-1" aria-hidden="true" class="icon-btn desk" (click)="scroll(1)">
        <mat-icon class="i flip">keyboard_arrow_right</mat-icon>
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      min-inline-size: 0;
    }

    /* Room for the shadows of the cards. */
    .tiles {
      grid-auto-columns: minmax(200px, 1fr);
      margin: calc(-1 * var(--s-2));
      padding: var(--s-2);
      scroll-padding-inline: var(--s-2);
    }

    .icon-btn {
      position: absolute;
      z-index: 1;
      inset-block-start: calc(50% - var(--control) / 2);
      inset-inline-end: calc(var(--control) / -3);
      background: var(--surface);
      color: var(--primary-ink);
      box-shadow: var(--shadow-2);
    }

    .back {
      inset-inline: calc(var(--control) / -3) auto;
    }

    /* Half a card would lie under the arrow. Where fingers move the strip, it shows them that more follow. */
    @media (min-width: 1025px) {
      .tiles {
        grid-auto-columns: minmax(calc((100% + var(--s-4)) / var(--fitting, 3) - var(--s-4)), 1fr);
      }
    }

    @media (max-width: 600px) {
      .tiles {
        grid-auto-columns: 160px;
      }
    }
  `,
})
export class CarouselComponent<T> {
  readonly cards = input.required<readonly T[]>();

  protected readonly template = contentChild.required<TemplateRef<{ $implicit: T; index: number }>>(TemplateRef);
  protected readonly isMoreBefore = signal(false);
  protected readonly isMoreAfter = signal(false);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  /** By one card. Clicks in quick succession count as one: the strip is still moving. */
  protected readonly scroll = rateLimit(
    (direction: 1 | -1) => {
      const strip = this.strip().nativeElement;
      const [first, second] = strip.children as unknown as HTMLElement[];
      // Negative where the cards run from right to left.
      const step = (second?.offsetLeft ?? 0) - (first?.offsetLeft ?? 0);
      strip.scrollBy({ left: direction * step, behavior: 'smooth' });
    },
    500,
    { leading: true, trailing: false },
  );

  constructor() {
    afterRenderEffect(() => {
      this.cards();
      this.fit();
    });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(() => this.fit());
      observer.observe(this.strip().nativeElement);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  /** Counts the cards that have room side by side. */
  private fit(): void {
    const strip = this.strip().nativeElement;
    strip.style.setProperty('--fitting', `${Math.max(1, Math.floor(strip.clientWidth / CARD_WIDTH))}`);
    this.updateArrows();
  }

  protected updateArrows(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.strip().nativeElement;
    this.isMoreBefore.set(Math.abs(scrollLeft) > 1);
    this.isMoreAfter.set(Math.abs(scrollLeft) + clientWidth < scrollWidth - 1);
  }
}
