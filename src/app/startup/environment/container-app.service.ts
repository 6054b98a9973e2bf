import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppInfoProvider } from '../../../core/environment/app-info-provider';
import { ResolverApiService } from './resolver-api.service';

/** An institution that the multi-customer phone app offers. */
export interface Institution {
  app_name?: string;
  env: string;
  region: string;
  platform_id: number;
  app_id: string;
}

export interface ContainerApp {
  schools?: Institution[];
}

/** Tells which institutions the multi-customer phone app offers. */
@Service()
export class ContainerAppService {
  private readonly resolver = inject(ResolverApiService);
  private readonly appInfo = inject(AppInfoProvider);

  async getContainerAppMetadata(): Promise<ContainerApp | null> {
    const { appId } = await firstValueFrom(this.appInfo.getAppInfo(true));
    const app = await firstValueFrom(this.resolver.get<ContainerApp | null>(`/platforms?app_id=${appId}`));
    if (!app) {
      console.error(`there's no container app with id ${appId}`);
    }
    return app;
  }

  /** Institutions whose name begins with the text. */
  async getMatchSchool(text: string): Promise<Institution[]> {
    const start = text.trim().toLowerCase();
    const schools = (await this.getContainerAppMetadata())?.schools ?? [];
    return schools.filter(({ app_name }) => app_name?.trim().toLowerCase().startsWith(start));
  }

  async hasContainerAppSchool({ region, env, platform_id }: Institution): Promise<boolean> {
    const schools = (await this.getContainerAppMetadata())?.schools ?? [];
    return schools.some(
      (school) => school.region === region && school.env === env && school.platform_id === platform_id,
    );
  }
}
