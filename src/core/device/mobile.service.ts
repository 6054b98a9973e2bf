import { DOCUMENT } from '@angular/common';
import { computed, inject, Service, signal } from '@angular/core';

/** The widest window that is laid out as for a phone. */
const MOBILE_WIDTH = 1024;
/** The widest window that stands upright as a phone does. */
const PHONE_WIDTH = 600;

/** Tells whether the client lays itself out for a phone. */
@Service()
export class MobileService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly viewportWidth = signal(this.getDeviceWidth());

  readonly forceMobileMode = signal(false);
  readonly isMobileModeOn = computed(() => this.forceMobileMode() || this.isNarrow());
  /** The window's own width decides here, whatever is forced. */
  readonly isNarrow = computed(() => this.viewportWidth() <= MOBILE_WIDTH);
  /** For pictures that come in an upright and a wide form. */
  readonly isUpright = computed(() => this.viewportWidth() <= PHONE_WIDTH);

  constructor() {
    this.window?.addEventListener?.('resize', () => this.viewportWidth.set(this.getDeviceWidth()));
  }

  /** Width of the viewport, or of the whole screen. */
  getDeviceWidth(isViewport = true): number {
    return isViewport
      ? Math.max(this.window?.document.documentElement.clientWidth ?? 0, this.window?.innerWidth ?? 0)
      : (this.window?.screen?.availWidth ?? 0);
  }
}
