import { signal } from '@angular/core';
import type { RowView } from './row-view';

/** Rows of a long list that stand next to each other. Far from the window they are one empty place. */
export class RowSection {
  readonly isOpen = signal(true);
  /** In pixels, while it is closed. */
  readonly height = signal<number | null>(null);
  /** The views of its rows, as they stand now. */
  views: readonly RowView[] = [];

  close(height: number): void {
    // What somebody typed or unfolded in a row would be lost.
    if (!this.views.some(({ isKept }) => isKept)) {
      this.height.set(height);
      this.isOpen.set(false);
    }
  }

  open(): void {
    this.isOpen.set(true);
    this.height.set(null);
  }
}
