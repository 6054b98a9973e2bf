import { HttpClient } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { deploymentSettings } from '../../../core/environment/deployment-settings';

/** The outside service that knows the institutions of the phone apps and their environments. */
@Service()
export class ResolverApiService {
  private readonly http = inject(HttpClient);

  get<T>(path: string): Observable<T> {
    const { resolverUrl, resolverUsername, resolverPassword } = deploymentSettings;
    return this.http.get<T>(resolverUrl + path, {
      headers: {
        Authorization: `Basic ${btoa(`${resolverUsername}:${resolverPassword}`)}`,
        'Content-Type': 'application/x-www-form-urlencoded',
      },
    });
  }
}
