import { Service, inject } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';

/** What a full name is made of. */
export interface NamedUser {
  firstName?: string | null;
  maidenName?: string | null;
  lastName?: string | null;
}

/** Names of people and of their affiliations, as pages show them. */
@Service()
export class UserNameHelper {
  private readonly languageService = inject(LanguageService);

  static getFullName(user: NamedUser | null | undefined): string {
    return [user?.firstName, user?.maidenName && `(${user.maidenName})`, user?.lastName].filter(Boolean).join(' ');
  }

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
