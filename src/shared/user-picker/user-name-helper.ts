import { Service, inject } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';

/** Names of people and of their affiliations, as pages show them. */
@Service()
export class UserNameHelper {
  private readonly languageService = inject(LanguageService);

  getUserTypeTranslations(
    userTypeIds: readonly number[] | null | undefined,
    userTypes: readonly { id: number; eTranslationId: number }[],
  ): string | undefined {
    return userTypeIds
      ? userTypes
          .filter(({ id }) => userTypeIds.includes(id))
          .map(({ eTranslationId }) => this.languageService.translate(eTranslationId))
          .join(', ')
      : undefined;
  }
}
