import { Location } from '@angular/common';
import { DOCUMENT, inject, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { BrowserStepsService } from '../../core/navigation/browser-steps.service';
import { closeFromOutside } from './dialog-closing';

/** How many dialogs lie over the page at an entry of the browser's history. */
const depthOf = (state: unknown): number => (state as { dialogs?: number } | null)?.dialogs ?? 0;

/**
 * The browser's Back button, a phone's most used one, closes the upper dialog and leaves the page as it is. Each dialog
 * gets an entry of its own in the history for that. One closed by other means leaves its entry behind, which the next
 * step back passes over: taking it away at once could cross with a navigation that the dialog led to.
 */
@Service()
export class DialogHistoryService {
  private readonly dialog = inject(MatDialog);
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly steps = inject(BrowserStepsService);
  private readonly history = inject(DOCUMENT).defaultView?.history;
  private isFollowing = false;
  /** That of the entry on show. */
  private depth = 0;

  /** The frames of all pages call it; it starts once. */
  follow(): void {
    if (this.isFollowing || !this.history) {
      return;
    }
    this.isFollowing = true;
    this.dialog.afterOpened.subscribe(() => this.enter());
    this.steps.takeStep = () => this.takeStep();
  }

  private enter(): void {
    this.depth = this.dialog.openDialogs.length;
    if (depthOf(this.history?.state) < this.depth) {
      this.history?.pushState({ ...(this.history.state as object | null), dialogs: this.depth }, '');
    }
  }

  private takeStep(): boolean {
    const isBack = depthOf(this.history?.state) < this.depth;
    this.depth = depthOf(this.history?.state);
    if (this.isLeavingPage()) {
      return false;
    }
    const upper = this.dialog.openDialogs.at(-1);
    if (upper) {
      void closeFromOutside(upper).then((isGone) => !isGone && this.enter());
    } else if (isBack) {
      this.location.back();
    }
    return true;
  }

  /** The router still names the page that the step starts from. */
  private isLeavingPage(): boolean {
    return this.router.serializeUrl(this.router.parseUrl(this.location.path(true))) !== this.router.url;
  }
}
