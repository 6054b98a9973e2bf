import { inject, Service, signal } from '@angular/core';
import { tap, type Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import { orElse } from '../helpers/or-else';

/** The picture above the platform's feed. */
@Service()
export class ZnBannerService {
  private readonly znApiService = inject(ZnApiService);

  /** Address of the picture, or nothing. */
  readonly banner = signal<string | null>(null);

  /** The feed's route waits for this, so that the page does not jump. Without an answer there is no picture. */
  resolve(): Observable<string | null> {
    return this.getBannerUrl().pipe(orElse(null));
  }

  getBannerUrl(): Observable<string | null> {
    return this.znApiService.get<string | null>('/feed/banner').pipe(tap((banner) => this.banner.set(banner)));
  }

  removeBanner(): void {
    this.banner.set(null);
  }
}
