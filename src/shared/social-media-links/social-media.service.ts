import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { SocialMediaLinkItem } from './social-media-link-item';

/** The community's pages in social networks. */
@Service()
export class SocialMediaService {
  private readonly znApiService = inject(ZnApiService);

  getAllSocialMedia(): Observable<SocialMediaLinkItem[]> {
    return this.znApiService
      .get<SocialMediaLinkItem[] | null>('/GeneralSettings/SocialMedia')
      .pipe(map((links) => links ?? []));
  }

  updateSocialMedia(links: readonly SocialMediaLinkItem[]): Observable<unknown> {
    return this.znApiService.post('/GeneralSettings/SocialMedia/', links);
  }
}
