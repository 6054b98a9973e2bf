import { signal, type WritableSignal } from '@angular/core';

/** How a row of a long list is drawn. It outlives the page, so that the way back finds the list as it was. */
export class RowView {
  /** Near the window a row is drawn in full. */
  readonly isNear: WritableSignal<boolean>;
  /** In pixels, when it was last seen. */
  readonly height = signal<number | null>(null);
  /** Until its pictures had time to arrive, a row keeps the height it had: what stands below must not jump. */
  readonly isComplete = signal(false);

  /** Somebody has typed, unfolded or started something inside, which lasts as long as the page. */
  isKept = false;

  constructor(isNear = false) {
    this.isNear = signal(isNear);
  }

  rememberHeight(height: number): void {
    this.height.update((before) => (this.isComplete() ? height : Math.max(height, before ?? 0)));
    this.isComplete.set(false);
    this.isKept = false;
  }
}
