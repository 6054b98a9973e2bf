import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, of, take, type Observable } from 'rxjs';
import { orElse } from '../helpers/or-else';
import { SubscriptionService } from '../settings/subscription.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';

/** Knows the page on which a member lands after signing in. */
@Service()
export class LandingPageService {
  private readonly router = inject(Router);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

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
