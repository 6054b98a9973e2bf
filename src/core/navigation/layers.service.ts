import { Location } from '@angular/common';
import { DOCUMENT, inject, Injector, Service } from '@angular/core';
import { Router } from '@angular/router';

/** Milliseconds; the slowest double click that a system can be set to, and a little more. */
const DOUBLE_CLICK = 1000;

/** What an entry of the browser's history tells: how many layers lie over the page, and the router's number for it. */
interface EntryState {
  layers?: number;
  ɵrouterPageId?: number;
}

/**
 * Dialogs of every make lie over the page in layers. The browser's Back button, a phone's most used one, closes the
 * upper one and leaves the page as it is. Each layer gets an entry of its own in the history for that. One closed by
 * other means leaves its entry behind, which the next step back passes over: taking it away at once could cross with a
 * navigation that the dialog led to.
 *
 * The application creates this service before all others: listeners of a window are told in their order, and neither
 * the router nor the dialogs may hear of a step or a click that was meant here.
 */
@Service()
export class LayersService {
  private readonly injector = inject(Injector);
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly history = this.window?.history;
  private readonly layers: (() => unknown)[] = [];
  /** The entry on show, unless the router has gone on to another page. */
  private entry = this.readEntry();
  private isStepUndone = false;
  /** The upper layer has come since the mouse was last pressed. */
  private isFresh = false;
  /** When a button that sends or saves was pressed last, in milliseconds of the page's clock. */
  private orderedAt = -Infinity;

  constructor() {
    this.window?.addEventListener('popstate', (event) => {
      if (this.isStepWaiting() && this.layers.length) {
        event.stopImmediatePropagation();
        this.refuseStep();
      } else if (!this.isStepWaiting() && !this.isLeavingPage()) {
        event.stopImmediatePropagation();
        this.takeStep();
      }
      this.entry = this.readEntry();
    });
    for (const type of ['mousedown', 'click'] as const) {
      this.window?.addEventListener(type, (event) => this.keepFromDoubleClick(event), { capture: true });
    }
  }

  /** `close` does what the layer's own close button does, and may ask first. Answers what ends the layer. */
  add(close: () => unknown): () => void {
    this.layers.push(close);
    this.isFresh = true;
    this.enter();
    return () => {
      const index = this.layers.indexOf(close);
      if (index >= 0) {
        this.layers.splice(index, 1);
      }
    };
  }

  /** For a Back button that is not the browser's. Answers whether there was a layer, which closes or asks. */
  closeUpper(): boolean {
    const upper = this.layers.at(-1);
    void upper?.();
    return upper !== undefined;
  }

  private enter(): void {
    const { depth } = this.readEntry();
    // A new entry would cut off the way back to the page that the member may decide to stay on.
    if (depth < this.layers.length && !this.isStepWaiting()) {
      this.history?.pushState({ ...(this.history.state as object | null), layers: depth + 1 }, '');
      this.entry = this.readEntry();
    }
  }

  private takeStep(): void {
    const upper = this.layers.at(-1);
    const { address, depth, page } = this.readEntry();
    if (upper) {
      // One that stays needs its entry again.
      void Promise.resolve(upper()).then(() => this.enter());
    } else if (
      address === this.entry.address &&
      (page === this.entry.page ? depth < this.entry.depth : page === this.entry.page - 1)
    ) {
      // What a layer has left behind, or the same page once more.
      this.history?.back();
    }
  }

  /** One more step back closes the question, but the router finds its way back only from where it was asked. */
  private refuseStep(): void {
    this.isStepUndone = !this.isStepUndone;
    if (this.isStepUndone) {
      this.history?.forward();
    } else {
      this.closeUpper();
    }
  }

  /** A step in the history leads to another page, but has to wait, most likely for the answer to a question. */
  private isStepWaiting(): boolean {
    return this.injector.get(Router).currentNavigation()?.trigger === 'popstate';
  }

  /** The router still names the page that the step starts from. */
  private isLeavingPage(): boolean {
    const router = this.injector.get(Router);
    const address = this.injector.get(Location).path(true);
    return router.serializeUrl(router.parseUrl(address)) !== router.url;
  }

  private readEntry(): { address?: string; depth: number; page: number } {
    const { layers = 0, ɵrouterPageId: page = 0 } = (this.history?.state ?? {}) as EntryState;
    return { address: this.window?.location.href, depth: layers, page };
  }

  /**
   * Whoever double-clicks a button did not mean what its first half has put in the way of the second. Nor is anything
   * meant to be sent twice: on a slow phone the second half comes before the page shows that it is being sent. But a
   * first half that only closed an open list has sent nothing yet.
   */
  private keepFromDoubleClick(event: MouseEvent): void {
    const isRepeated = isOrder(event.target) && event.timeStamp - this.orderedAt < DOUBLE_CLICK;
    if (event.detail > 1 && (this.isFresh || isRepeated)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (event.type === 'mousedown') {
      this.isFresh = false;
    } else if (isOrder(event.target)) {
      this.orderedAt = event.timeStamp;
    }
  }
}

const isOrder = (target: EventTarget | null): boolean =>
  target instanceof Element && target.closest('.btn.primary, [type="submit"]') !== null;
