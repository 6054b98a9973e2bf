import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { of, type Observable } from 'rxjs';
import { AppInfoProvider, type AppInfo } from '../../../core/environment/app-info-provider';

/** In a browser the page's host tells which platform it is. */
export class BrowserAppInfoProvider extends AppInfoProvider {
  private readonly page = inject(DOCUMENT).location;

  getAppInfo(): Observable<AppInfo> {
    return of({ appId: this.page.host });
  }

  isContainer(): boolean {
    return false;
  }
}
