import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
import type { AdditionalSetting } from '../settings/additional-setting';
import type { OfferListType } from './offer-list-type';
import type { MentoringRestriction } from './mentoring-restriction';

/** What administrators decide about help and mentoring: the options that members choose from, and the limits. */
@Service()
export class MentoringService {
  private readonly znApiService = inject(ZnApiService);

  /** Both sides of every option, free records included. */
  getSettings(type: OfferListType): Observable<AdditionalSetting[]> {
    return this.znApiService
      .get<AdditionalSetting[] | null>(`/GeneralSettings/AdditionalSettings/${type}/true`)
      .pipe(map((settings) => settings ?? []));
  }

  /** Takes the whole list. */
  updateSettings(settings: readonly AdditionalSetting[]): Observable<unknown> {
    return this.znApiService.put('/GeneralSettings/AdditionalSettings', settings);
  }

  getRestrictions(): Observable<MentoringRestriction[]> {
    return this.znApiService
      .get<MentoringRestriction[] | null>('/GeneralSettings/Restrictions')
      .pipe(map((restrictions) => restrictions ?? []));
  }

  /** Takes the whole list. */
  updateRestrictions(restrictions: readonly MentoringRestriction[]): Observable<unknown> {
    return this.znApiService.put('/GeneralSettings/Restrictions', restrictions);
  }
}
