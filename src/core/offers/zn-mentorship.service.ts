import { inject, Service } from '@angular/core';
import { filter, map, type Observable } from 'rxjs';
import { emptyRefuses } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { LanguageService } from '../translations/language.service';
import type { TranslationKeyId } from '../translations/translation-key-id';
import type { MentorshipItemType } from './mentorship-item-type';
import { MentorshipItemsForSelect } from './mentorship-items-for-select';

interface MentorshipItem {
  id: number;
  titleTranslationId: TranslationKeyId;
  type: MentorshipItemType;
  order: number;
  userTypeId: number | null;
  isPreselected: boolean;
}

export interface MenteeLimit {
  /** The platform's own limit. */
  maximumAllowedMentee: number | null;
  /** The member's; none without a number. */
  userSelectionLimit: number | null;
}

/** What members offer and seek, and how many mentees they take. */
@Service()
export class ZnMentorshipService {
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);

  /** Without a user id these are the items that registration offers. */
  getMentorshipItemForSelectCollection(userId?: number | null): Observable<MentorshipItemsForSelect> {
    const owner = userId && userId > 0 ? userId : 'registration';
    return this.znApiService.get<MentorshipItem[] | null>(`/mentorship/settings/${owner}`).pipe(
      map(
        (items) =>
          new MentorshipItemsForSelect(
            items?.map(({ titleTranslationId, type, ...item }) => ({
              ...item,
              title: this.languageService.translate(titleTranslationId),
              mentorshipItemType: type,
              isSelected: item.isPreselected,
            })),
          ),
      ),
    );
  }

  /** Registration goes on whatever the answer is. */
  updateMentorshipItems(userId: number, itemIds: readonly number[], isRegistered = true): Observable<unknown> {
    return isRegistered
      ? this.znApiService.put(`/mentorship/${userId}`, itemIds, emptyRefuses)
      : this.znApiService.put(`/mentorship/registration/${userId}`, itemIds);
  }

  /** Ends without a value where none came. */
  getMenteeLimit(): Observable<MenteeLimit> {
    return this.znApiService.get<MenteeLimit | null>('/user-settings/mentee-limit').pipe(filter(Boolean));
  }

  postMenteeLimit(userSelectionLimit: number | null): Observable<unknown> {
    return this.znApiService.post('/user-settings/mentee-limit', { userSelectionLimit });
  }
}
