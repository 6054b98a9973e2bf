import { inject } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { ZnContainerAppInfo } from '../../../core/device/zn-container-app-info';
import { AppInfoProvider, type AppInfo } from '../../../core/environment/app-info-provider';

/** In a phone app the package name tells which platform it is, or the institution that was picked. */
export class ContainerAppInfoProvider extends AppInfoProvider {
  private readonly app = inject(ZnContainerAppInfo);

  /** With `force` the app's own package name, whatever institution is stored. */
  getAppInfo(force = false): Observable<AppInfo> {
    return defer(() => this.app.getAppId(force));
  }

  isContainer(): boolean {
    return this.app.isContainer();
  }
}
