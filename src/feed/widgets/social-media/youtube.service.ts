import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { withLists } from '../../../core/helpers/with-lists';

/** One page of a channel's videos; tokens name the pages beside it. */
export interface YoutubeWidget {
  channelUrl: string;
  perPage: number;
  prevPageToken: string | null;
  nextPageToken: string | null;
  videoUrls: readonly string[];
}

/** Looks up the videos of a channel. */
@Service()
export class YoutubeService {
  private readonly znApiService = inject(ZnApiService);

  getYouTubeWidget(channelUrl: string, perPage = 10, pageToken?: string): Observable<YoutubeWidget | null> {
    const query = new URLSearchParams({ channelUrl, perPage: String(perPage), ...(pageToken && { pageToken }) });
    return this.znApiService
      .get<YoutubeWidget | null>(`/widgets/youtube?${query}`)
      .pipe(map((widget) => withLists(widget, 'videoUrls')));
  }
}
