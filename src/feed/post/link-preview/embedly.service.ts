import { HttpClient } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { EMPTY, type Observable } from 'rxjs';
import { AppConstants } from '../../../core/environment/app-constants';
import { deploymentSettings } from '../../../core/environment/deployment-settings';

/** What the link-metadata service knows of a page. */
export interface LinkMetaData {
  title?: string;
  favicon_url?: string;
  description?: string;
  url: string;
  images?: { url?: string }[];
  /** Of a video or other media page: its own player. */
  media?: { html?: string };
}

/** Asks the outside service about a link, without the platform's headers. Without a key there are no previews. */
@Service()
export class EmbedlyService {
  private readonly http = inject(HttpClient);

  getMetaData(url: string): Observable<LinkMetaData> {
    const { embedlyApiKey: key } = AppConstants;
    const params = { key, width: 280, luxe: true, autoplay: false, chars: 180, url };
    return key ? this.http.get<LinkMetaData>(`${deploymentSettings.embedlyUrl}/1/extract`, { params }) : EMPTY;
  }
}
