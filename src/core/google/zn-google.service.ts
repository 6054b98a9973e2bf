import { HttpClient } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { deploymentSettings } from '../environment/deployment-settings';
import { ZnEnvironment } from '../environment/zn-environment';

/** The time zone of a point. Offsets are in seconds. */
export interface GoogleTimeZone {
  rawOffset?: number;
  dstOffset?: number;
  /** IANA name. */
  timeZoneId: string;
  timeZoneName: string;
  status?: string;
}

/** Google's web services. They are called past the gateway, whose headers are no business of theirs. */
@Service()
export class ZnGoogleService {
  private readonly http = inject(HttpClient);
  private readonly environment = inject(ZnEnvironment);

  getTimeZone(latitude: number, longitude: number): Observable<GoogleTimeZone> {
    return this.http.get<GoogleTimeZone>(deploymentSettings.googleTimeZoneUrl, {
      params: {
        location: `${latitude},${longitude}`,
        timestamp: String(Date.now() / 1000),
        key: this.environment.googleTimeZoneApiKey,
      },
    });
  }
}
