import { inject, Service } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';
import { UserBadgesService } from '../../shared/badges/user-badges.service';
import type { Badge } from './badge';

/** Badges in the administrator's words. */
@Service()
export class BadgeTextsService {
  private readonly languageService = inject(LanguageService);
  private readonly userBadgesService = inject(UserBadgesService);

  titleOf({ translations }: Badge): string {
    const { currentLanguage, defaultSharedLanguageId } = this.languageService;
    return translations[currentLanguage()] || translations[defaultSharedLanguageId()] || '';
  }

  howToEarn({ badgeCriteria }: Badge): string {
    return badgeCriteria?.length
      ? badgeCriteria.map((criterion) => this.userBadgesService.getCriteriaConditionText(criterion)).join(' • ')
      : this.languageService.translate('badges_ManuallyAssignedBadge');
  }
}
