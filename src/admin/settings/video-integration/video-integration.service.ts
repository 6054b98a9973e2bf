import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import {
  type ExternalCredential,
  isStored,
  toExternalCredentials,
  toVideoIntegration,
  type VideoIntegration,
} from './video-integration';

const settingsEndpoint = '/zoom-credentials';

/** The platform's account with the provider of video meetings. */
@Service()
export class VideoIntegrationService {
  private readonly znApiService = inject(ZnApiService);

  getVideoIntegration(): Observable<VideoIntegration> {
    return this.znApiService.get<ExternalCredential[] | null>(settingsEndpoint).pipe(map(toVideoIntegration));
  }

  /** The back end tries the credentials out. Those that the provider refuses come back as an incomplete set. */
  setVideoIntegration(integration: VideoIntegration): Observable<VideoIntegration> {
    const credentials = toExternalCredentials(integration);
    const answer$ = isStored(integration)
      ? this.znApiService.put<ExternalCredential[] | null>(settingsEndpoint, credentials)
      : this.znApiService.post<ExternalCredential[] | null>(settingsEndpoint, credentials);
    return answer$.pipe(map(toVideoIntegration));
  }
}
