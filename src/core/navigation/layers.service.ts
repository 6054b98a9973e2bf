import { Location } from '@angular/common';
import { DOCUMENT, inject, Injector, Service } from '@angular/core';
import { Router } from '@angular/router';

/** How many layers lie over the page at an entry of the browser's history. */
const depthOf = (state: unknown): number => (state as { layers?: number } | null)?.layers ?? 0;

/**
 * Dialogs of every make lie over the page in layers. The browser's Back button, a phone's most used one, closes the
 * upper one and leaves the page as it is. Each layer gets an entry of its own in the history for that. One closed by
 * other means leaves its entry behind, which the next step back passes over: taking it away at once could cross with a
 * navigation that the dialog led to.
 *
 * The application creates this service before all others: listeners of a window are told in their order, and neither
 * the router nor the dialogs may hear of a step that was meant here.
 */
@Service()
export class LayersService {
  private readonly injector = inject(Injector);
  private readonly history = inject(DOCUMENT).defaultView?.history;
  private readonly layers: (() => unknown)[] = [];
  /** That of the entry on show. */
  private depth = depthOf(this.history?.state);

  constructor() {
    inject(DOCUMENT).defaultView?.addEventListener('popstate', (event) => {
      if (!this.isLeavingPage()) {
        event.stopImmediatePropagation();
        this.takeStep();
      }
      this.depth = depthOf(this.history?.state);
    });
  }

  /** `close` does what the layer's own close button does, and may ask first. Answers what ends the layer. */
  add(close: () => unknown): () => void {
    this.layers.push(close);
    this.enter();
    return () => {
      const index = this.layers.indexOf(close);
      if (index >= 0) {
        this.layers.splice(index, 1);
      }
    };
  }

  private enter(): void {
    const { length } = this.layers;
    if (depthOf(this.history?.state) < length) {
      this.history?.pushState({ ...(this.history.state as object | null), layers: length }, '');
      this.depth = length;
    }
  }

  private takeStep(): void {
    const upper = this.layers.at(-1);
    if (upper) {
      // One that stays needs its entry again.
      void Promise.resolve(upper()).then(() => this.enter());
    } else if (depthOf(this.history?.state) < this.depth) {
      this.history?.back();
    }
  }

  /** The router still names the page that the step starts from. */
  private isLeavingPage(): boolean {
    const router = this.injector.get(Router);
    const address = this.injector.get(Location).path(true);
    return router.serializeUrl(router.parseUrl(address)) !== router.url;
  }
}
