import { inject, Service, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { NativeBridgeService } from '../../core/device/native-bridge.service';
import { AppInfoProvider } from '../../core/environment/app-info-provider';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../core/translations/language.service';
import { AppComponent } from './app.component';
import { ContainerAppService, type Institution } from './environment/container-app.service';

/** Finds out which platform this is and which root page it gets. */
@Service()
export class StartupService {
  private readonly nativeBridge = inject(NativeBridgeService);
  private readonly appInfo = inject(AppInfoProvider);
  private readonly containerApp = inject(ContainerAppService);
  private readonly environment = inject(ZnEnvironment);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly api = inject(ZnApiService);
  private readonly languages = inject(LanguageService);
  private readonly router = inject(Router);

  async choosePage(): Promise<Type<unknown>> {
    await this.nativeBridge.ready();
    const institution = this.appInfo.isContainer() ? this.storedInstitution() : undefined;
    if (institution === null || (institution && !(await this.containerApp.hasContainerAppSchool(institution)))) {
      return (await import('./pages/container-school-picker.component')).ContainerSchoolPickerComponent;
    }
    await this.environment.init(institution?.env, institution?.region);
    this.storage.set(LocalStorageKey.production, String(this.environment.production ?? false));
    await this.api.initHttpHeaders();
    await this.languages.initLanguages();
    if (this.api.isMaintenanceMode) {
      this.router.resetConfig([]);
      return (await import('./pages/maintenance.component')).MaintenanceComponent;
    }
    return AppComponent;
  }

  private storedInstitution(): Institution | null {
    const text = this.storage.get(LocalStorageKey.containerCustomer);
    return text ? (JSON.parse(text) as Institution) : null;
  }
}
