import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, of, take, type Observable } from 'rxjs';
import { isNativeApp } from '../device/native-app';
import { orElse } from '../helpers/or-else';
import { SubscriptionService } from '../settings/subscription.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';

/** Starts the client anew, and opens the page on which a member lands after signing in. */
@Service()
export class ReloadService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly router = inject(Router);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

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

  moveToLandingPage(): void {
    this.takeLandingPage().subscribe((path) => void this.router.navigateByUrl(path));
  }

  /**
   * The page that was asked for before signing in counts once; after it the platform's landing page does.
   * Always answers: a member must not be left at the door because the settings did not come.
   */
  takeLandingPage(): Observable<string> {
    const requestedPath = this.znLocalStorageService.remove(LocalStorageKey.lastRequestedPath);
    return requestedPath
      ? of(requestedPath)
      : this.subscriptionService.getFeatureSettings().pipe(
          take(1),
          orElse(null),
          map(() => this.subscriptionService.platformLandingPagePath),
        );
  }
}
