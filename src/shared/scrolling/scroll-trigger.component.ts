import { afterRenderEffect, Component, type ElementRef, input, output, viewChild } from '@angular/core';
import { fromEvent, throttleTime } from 'rxjs';

/** Wraps a list and asks for its next page when the reader comes near the end. */
@Component({
  selector: 'zn-scroll-trigger',
  template: `
    <div #wrapper [attr.tabindex]="scroll() ? 0 : null" [class.own-scroll]="scroll()" [style.block-size]="height()">
      <ng-content />
      @if (!isScrollEnd()) {
        <div class="waiting"><span class="spin"></span></div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
      min-inline-size: 0;
    }

    .own-scroll {
      overflow-y: scroll;
      scrollbar-width: thin;
    }

    /* Lies over the end of the list, whose height must not change with every load. */
    .waiting {
      position: relative;
      z-index: var(--z-sticky);
      display: grid;
      justify-items: center;
      block-size: 0;
      pointer-events: none;
    }

    .spin {
      position: absolute;
      inset-block-end: 20px;
      inline-size: 50px;
      block-size: 50px;
      background: var(--surface);
    }
  `,
})
export class ScrollTriggerComponent {
  /** Hides the spinner; it does not stop the trigger. */
  readonly isScrollEnd = input(false);
  /** In tenths of the list's height. */
  readonly distanceFromBottom = input(2);
  /** Milliseconds between two looks at the position. */
  readonly triggerDelay = input(300);
  readonly scrollDisabled = input(false);
  /** Whether the page scrolls or the wrapper itself. */
  readonly scrollWindow = input(true);
  readonly height = input('auto');
  /** Gives the wrapper a scroll bar of its own. */
  readonly scroll = input(false);
  readonly scrolled = output();

  private readonly wrapper = viewChild.required<ElementRef<HTMLElement>>('wrapper');

  constructor() {
    afterRenderEffect((onCleanup) => {
      if (!this.scrollDisabled()) {
        const watcher = this.watch(this.wrapper().nativeElement, this.distanceFromBottom() / 10);
        onCleanup(() => watcher.unsubscribe());
      }
    });
  }

  /** Only scrolling down counts, and one request answers one height of the list. */
  private watch(wrapper: HTMLElement, distance: number) {
    const isWindow = this.scrollWindow();
    let lastBottom = 0;
    let answeredHeight = 0;
    return fromEvent(isWindow ? window : wrapper, 'scroll', { passive: true })
      .pipe(throttleTime(this.triggerDelay(), undefined, { leading: true, trailing: true }))
      .subscribe(() => {
        const bottom = isWindow ? window.innerHeight + window.scrollY : wrapper.clientHeight + wrapper.scrollTop;
        const height = isWindow ? wrapper.getBoundingClientRect().bottom + window.scrollY : wrapper.scrollHeight;
        const isDown = bottom > lastBottom;
        lastBottom = bottom;
        if (isDown && height > 0 && height !== answeredHeight && (height - bottom) / height <= distance) {
          answeredHeight = height;
          this.scrolled.emit();
        }
      });
  }
}
