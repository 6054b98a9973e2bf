import { inject, Service } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';
import { BadgeCriteriaType } from '../../shared/badges/badge-criteria-type';
import type { BadgeCriterion } from '../../shared/badges/user-badge';
import type { Badge } from './badge';

/** Badges in the administrator's words. */
@Service()
export class BadgeTextsService {
  private readonly languageService = inject(LanguageService);

  titleOf({ translations }: Badge): string {
    const { currentLanguage, defaultSharedLanguageId } = this.languageService;
    return translations[currentLanguage()] || translations[defaultSharedLanguageId()] || '';
  }

  howToEarn({ badgeCriteria }: Badge): string {
    const conditions = badgeCriteria?.map((criterion) => this.conditionOf(criterion)).join(' • ');
    return conditions
      ? `${this.languageService.translate('badges_BadgeCriteria')}: ${conditions}`
      : this.languageService.translate('badges_ManuallyAssignedBadge');
  }

  /** "3 posts", never apart on two lines; what somebody just is has no number. */
  conditionOf({ type, value }: BadgeCriterion): string {
    const amount = Number(value ?? 0);
    const kind = this.languageService.translate(`badges_${BadgeCriteriaType[type]}${amount > 1 ? 'Plural' : ''}`);
    return amount ? `${amount}\u00a0${kind}` : kind;
  }
}
