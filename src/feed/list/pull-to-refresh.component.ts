import { Component, computed, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, merge, switchMap, takeUntil, tap } from 'rxjs';

const FAR_ENOUGH = 70;

// Listeners of its own, since those of a template would have the whole feed checked with every move of a finger.
const touches = (name: string) => fromEvent<TouchEvent>(document, name, { passive: true });

/** Lets a finger pull the page down from its top to load the feed anew. */
@Component({
  selector: 'pull-to-refresh',
  template: `
    @if (distance()) {
      <span class="pulled" [class.ready]="isFarEnough()" [style.translate]="'0 ' + distance() + 'px'">
        <span class="spin"></span>
      </span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .pulled {
      position: fixed;
      inset-block-start: 0;
      inset-inline: 0;
      z-index: var(--z-header);
      display: grid;
      place-items: center;
      inline-size: 44px;
      block-size: 44px;
      margin-inline: auto;
      border-radius: var(--r-full);
      background: var(--surface);
      box-shadow: var(--shadow-2);
      opacity: 0.6;
    }

    .pulled.ready {
      opacity: 1;
    }
  `,
})
export class PullToRefreshComponent {
  readonly refresh = output();

  protected readonly distance = signal(0);
  protected readonly isFarEnough = computed(() => this.distance() >= FAR_ENOUGH);

  constructor() {
    touches('touchstart')
      .pipe(
        filter(isPull),
        switchMap(({ touches: [start] }) =>
          touches('touchmove').pipe(
            map(({ touches: [finger] }) => (scrollY > 0 ? 0 : (finger!.clientY - start!.clientY) / 2)),
            takeUntil(merge(touches('touchend'), touches('touchcancel')).pipe(tap((event) => this.letGo(event)))),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((distance) => this.distance.set(Math.min(Math.max(distance, 0), FAR_ENOUGH + 20)));

    // The browser's own gesture would load the whole client anew.
    const { style } = document.documentElement;
    style.overscrollBehaviorY = 'contain';
    inject(DestroyRef).onDestroy(() => (style.overscrollBehaviorY = ''));
  }

  private letGo({ type }: Event): void {
    if (type === 'touchend' && this.isFarEnough()) {
      this.refresh.emit();
    }
    this.distance.set(0);
  }
}

/** From the very top, with one finger, and not in a dialog: the page behind it stays. */
function isPull({ touches, target }: TouchEvent): boolean {
  const isDialog = target instanceof Element && !!target.closest('.cdk-overlay-container, [popover]');
  return scrollY <= 0 && touches.length === 1 && !isDialog;
}
