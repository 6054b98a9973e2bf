import { afterRenderEffect, Component, type ElementRef, input, output, untracked, viewChild } from '@angular/core';
import { fromEvent, throttleTime } from 'rxjs';
import type { PagesState } from './paging';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Wraps a list and asks for its next page when the reader comes near the end. */
@Component({
  selector: 'zn-scroll-trigger',
  imports: [TranslatePipe],
  template: `
    <div #wrapper [attr.tabindex]="scroll() ? 0 : null" [class.own-scroll]="scroll()" [style.block-size]="height()">
      <ng-content />
      @if (pages(); as pages) {
        @if (pages.hasFailed) {
          <p class="list-end" role="alert">
            <span>{{ 'ErrorMessageGenericError' | translate }}</span>
            <button type="button" class="btn" (click)="scrolled.emit()">{{ 'refresh' | translate }}</button>
          </p>
        } @else if (pages.isLoading) {
          <p class="list-end" role="status"><span class="spin"></span>{{ 'loading' | translate }}</p>
        }
      } @else if (!isScrollEnd()) {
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

    .waiting > .spin {
      position: absolute;
      inset-block-end: 20px;
      inline-size: 50px;
      block-size: 50px;
      background: var(--surface);
    }
  `,
})
export class ScrollTriggerComponent {
  /**
   * How a list stands that comes page by page. The trigger then shows it, asks for one page at a time, and goes on
   * by itself until the rows fill the window.
   */
  readonly pages = input<PagesState>();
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
        const watcher = this.watch(this.wrapper().nativeElement);
        onCleanup(() => watcher.unsubscribe());
      }
    });
    // Rows that end within the window leave nothing to scroll.
    afterRenderEffect(() => {
      if (this.pages() && !this.scrollDisabled()) {
        untracked(() => this.askIfNear());
      }
    });
  }

  private watch(wrapper: HTMLElement) {
    let lastBottom = 0;
    let answeredHeight = 0;
    return fromEvent(this.scrollWindow() ? window : wrapper, 'scroll', { passive: true })
      .pipe(throttleTime(this.triggerDelay(), undefined, { leading: true, trailing: true }))
      .subscribe(() => {
        if (this.pages()) {
          this.askIfNear();
          return;
        }
        // Only scrolling down counts, and one request answers one height of the list.
        const { bottom, height } = this.measure();
        const isDown = bottom > lastBottom;
        lastBottom = bottom;
        if (isDown && height > 0 && height !== answeredHeight && this.isNear()) {
          answeredHeight = height;
          this.scrolled.emit();
        }
      });
  }

  /** A list that is not on show, as behind a closed tab, has no end to come near to. */
  private askIfNear(): void {
    const { isLoading, hasFailed, hasEnded } = this.pages()!;
    const isShown = this.wrapper().nativeElement.getClientRects().length > 0;
    if (!isLoading && !hasFailed && !hasEnded && isShown && this.isNear()) {
      this.scrolled.emit();
    }
  }

  private isNear(): boolean {
    const { bottom, height } = this.measure();
    return height - bottom <= (height * this.distanceFromBottom()) / 10;
  }

  /** How far down the reader sees, and the end of the list, from the same edge. */
  private measure(): { bottom: number; height: number } {
    const wrapper = this.wrapper().nativeElement;
    return this.scrollWindow()
      ? { bottom: window.innerHeight + window.scrollY, height: wrapper.getBoundingClientRect().bottom + window.scrollY }
      : { bottom: wrapper.clientHeight + wrapper.scrollTop, height: wrapper.scrollHeight };
  }
}
