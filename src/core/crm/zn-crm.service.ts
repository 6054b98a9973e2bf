import { computed, inject, Service, signal } from '@angular/core';
import { defer, map, of, tap, type Observable } from 'rxjs';
import { keepAnswer } from '../gateway/keep-answer';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';
import { CrmExecutionType } from './crm-execution-type';
import { CrmType } from './crm-type';

/** The outside CRM of the platform, and how the two are kept in step. */
export interface PlatformCrmType {
  crmType: CrmType;
  executionType: CrmExecutionType;
}

const titleKeys: Partial<Record<CrmType, string>> = {
  [CrmType.BBCRM]: 'bbcrmIntegration',
  [CrmType.NXT]: 'renxtIntegration',
  [CrmType.SalesForce]: 'salesForceIntegration',
};

/** Knows which CRM the platform is linked to. */
@Service()
export class ZnCrmService {
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);
  private readonly request = this.znApiService.get<PlatformCrmType | null>('/Crm/type').pipe(
    map((type) => {
      if (!type) {
        throw new Error('The platform has no CRM type.');
      }
      return type;
    }),
    tap((type) => this.platformCrmType.set(type)),
    keepAnswer(),
  );

  readonly platformCrmType = signal<PlatformCrmType | undefined>(undefined);
  /** Empty without a CRM. */
  readonly crmTitle = computed(() => {
    const key = titleKeys[this.platformCrmType()?.crmType ?? CrmType.None];
    return key ? this.languageService.translate(key) : '';
  });
  readonly isInBatchMode = computed(() => this.platformCrmType()?.executionType === CrmExecutionType.Batch);
  /** Tabs of the CRM settings, which depend on the kind of CRM and on how the two are kept in step. */
  readonly navSettingsLinks = computed(() => {
    const crmType = this.platformCrmType()?.crmType;
    const hasCompanies = crmType === CrmType.BBCRM || crmType === CrmType.NXT;
    return [
      { path: 'connection', labelKey: 'connection' },
      { path: 'sync-settings', labelKey: 'syncSettings' },
      { path: 'field-mapping', labelKey: 'fieldMapping' },
      ...(this.isInBatchMode() ? [{ path: 'batch-processing', labelKey: 'batchProcessing' }] : []),
      { path: 'advanced', labelKey: 'advanced' },
      ...(hasCompanies ? [{ path: 'companies-list', labelKey: 'companies' }] : []),
    ].map(({ path, labelKey }) => ({ path, label: this.languageService.translate(labelKey) }));
  });

  getTypeCrm(): Observable<PlatformCrmType> {
    return defer(() => {
      const type = this.platformCrmType();
      return type ? of(type) : this.request;
    });
  }

  setExecutionType(executionType: CrmExecutionType): void {
    this.platformCrmType.update((type) => type && { ...type, executionType });
  }
}
