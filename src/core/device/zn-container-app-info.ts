import { inject, Service } from '@angular/core';
import type { AppInfo } from '../environment/app-info-provider';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { phone } from './native-app';

/** The phone app's own build information. */
export interface NativeAppInfo {
  identifier: string;
  build: string;
  version: string;
}

/** The apps that serve many communities; every other phone app belongs to one customer. */
const CONTAINER_APP_IDS = [
  'com.zenlora.ngcontainerapp',
  'com.zenlora.ngcontainerapptest',
  'com.zenlora.container',
  'com.zenlora.networkcontainer',
];

/** Tells which phone app this is, and under which id the back end knows its platform. */
@Service()
export class ZnContainerAppInfo {
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

  getNativeAppInfo(): NativeAppInfo {
    const buildInfo = phone.BuildInfo;
    if (!buildInfo) {
      throw new Error('No BuildInfo');
    }
    return { identifier: buildInfo.packageName, build: buildInfo.buildType, version: buildInfo.version };
  }

  isContainer(): boolean {
    return CONTAINER_APP_IDS.includes(this.getNativeAppInfo().identifier);
  }

  /** In a container app that is the id of the chosen institution, unless the app's own is forced. */
  getAppId(force = false): Promise<AppInfo> {
    return new Promise((resolve) => resolve({ appId: this.findAppId(force) }));
  }

  private findAppId(force: boolean): string | undefined {
    const { identifier } = this.getNativeAppInfo();
    if (force || !this.isContainer()) {
      return identifier || undefined;
    }
    const institution = this.znLocalStorageService.get(LocalStorageKey.containerCustomer);
    return institution ? (JSON.parse(institution) as { app_id?: string }).app_id : undefined;
  }
}
