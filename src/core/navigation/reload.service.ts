import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { isNativeApp } from '../device/native-app';

/** Starts the client anew. */
@Service()
export class ReloadService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly router = inject(Router);

  reload(): void {
    if (isNativeApp()) {
      this.window?.restartApp?.();
    } else {
      this.window?.location.reload();
    }
  }

  /**
   * For whoever has signed out. The phone app starts anew, though not where it was started: that may be a member's page,
   * which would send a visitor back here.
   */
  moveToOrigin(address = '/'): void {
    if (isNativeApp()) {
      this.window?.location.replace(address);
    } else {
      void this.router.navigateByUrl(address);
    }
  }
}
