import { inject, Service } from '@angular/core';
import { catchError, map, of, type Observable } from 'rxjs';
import { falseIsAnAnswer, quietly } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { LanguageService } from '../../core/translations/language.service';
import { BadgeCriteriaType } from './badge-criteria-type';
import type { BadgeCriterion, UserBadge } from './user-badge';

/** What members and administrators do with the badges that members hold. */
@Service()
export class UserBadgesService {
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);

  /** Shows or hides a badge on the member's own profile. False when it failed. */
  toggle(id: number, isVisible: boolean): Observable<unknown> {
    return this.znApiService.patch(`/user-badges/${id}/visible`, isVisible).pipe(catchError(() => of(false)));
  }

  /** The member has seen the notice of new badges. */
  disableDisplayNotification(): Observable<unknown> {
    return this.znApiService
      .patch('/user-badges/disable-display-notification', null, quietly)
      .pipe(catchError(() => of(false)));
  }

  /** Answers the ids of the members who received the badge: none when all of them had it. */
  assignUsersToBadge(userIds: number[], badgeId: number | string): Observable<number[]> {
    return this.znApiService
      .post<number[] | 0 | null>(`/user-badges/${badgeId}/assign-badge`, userIds)
      .pipe(map((received) => received || []));
  }

  /** False when none of them had it. */
  removeUsersFromBadge(userIds: number[], badgeId: number | string): Observable<unknown> {
    return this.znApiService.post(`/user-badges/${badgeId}/remove-users`, userIds, falseIsAnAnswer);
  }

  /** A sentence for a badge still to be earned, then one line per condition. */
  buildHowToEarnText(badge: UserBadge): string {
    if (!badge.criteria?.length) {
      return '';
    }
    const introduction = badge.isEarned
      ? ''
      : this.languageService.translate('badges_ToEarnThisBadge').replaceAll('#BadgeName#', () => badge.name);
    return [introduction, ...badge.criteria.map((criterion) => `• ${this.getCriteriaConditionText(criterion)}`)].join(
      '\n',
    );
  }

  getCriteriaConditionText({ type, value }: BadgeCriterion): string {
    const amount = Number(value ?? 0);
    const form = amount === 0 ? '' : amount === 1 ? 'Value' : 'ValuePlural';
    return this.languageService
      .translate(`badges_BadgeGivenCriteriaCondition${form}`)
      .replace('#CriteriaType#', () => this.languageService.translate(`badges_${BadgeCriteriaType[type]}`))
      .replace('#CriteriaValue#', () => (amount === 0 ? '' : String(value)));
  }
}
