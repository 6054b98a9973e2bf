import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { EnvironmentRecord } from '../../../core/environment/environment-record';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { ResolverApiService } from './resolver-api.service';

/** The environment of the institution that was picked in the multi-customer phone app. */
export class ResolverEnvironment extends ZnEnvironment {
  private readonly resolver = inject(ResolverApiService);

  async init(environment?: string, region?: string): Promise<void> {
    const id = `${environment}.${region}`;
    const record = await firstValueFrom(
      this.resolver.get<EnvironmentRecord | null>(`/environments?environment_id=${id}`),
    );
    if (record) {
      Object.assign(this, record);
    } else {
      console.error(`environment variable is not exists for ${id}`);
    }
  }
}
