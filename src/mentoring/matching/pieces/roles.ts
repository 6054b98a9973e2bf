import type { Replacement } from '../../../core/helpers/string-helper';
import type { LanguageService } from '../../../core/translations/language.service';
import { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';
import { MentoringRoleEnum } from '../../model/mentoring-role';
import type { MentoringMatchingFilter, MentoringMatchingFilters } from '../model/matching-filter';
import type { MatchedPeople } from '../model/matching-search';
import type { MatchingUser } from '../model/matching-user';

/** Those who seek a partner, and those of whom one is looked for. */
export interface MatchingRoles<T> {
  seekers: T;
  partners: T;
}

export const rolesIn = (direction: MentoringMatchingDirectionTypeEnum): MatchingRoles<MentoringRoleEnum> =>
  areMenteesSeeking(direction)
    ? { seekers: MentoringRoleEnum.Mentee, partners: MentoringRoleEnum.Mentor }
    : { seekers: MentoringRoleEnum.Mentor, partners: MentoringRoleEnum.Mentee };

export const filtersOf = (search: {
  direction: MentoringMatchingDirectionTypeEnum;
  filters: MentoringMatchingFilters;
}): MatchingRoles<MentoringMatchingFilter> => {
  const { mentorFilter, menteeFilter } = search.filters;
  return areMenteesSeeking(search.direction)
    ? { seekers: menteeFilter, partners: mentorFilter }
    : { seekers: mentorFilter, partners: menteeFilter };
};

export const peopleOf = (
  direction: MentoringMatchingDirectionTypeEnum,
  seeker: MatchingUser,
  partner: MatchingUser,
): MatchedPeople =>
  areMenteesSeeking(direction) ? { mentor: partner, mentee: seeker } : { mentor: seeker, mentee: partner };

/** What a side is called, in each of the letter cases that texts ask for. */
export const wordsFor = (role: MentoringRoleEnum, languageService: LanguageService): Replacement[] => {
  const isMentor = role === MentoringRoleEnum.Mentor;
  return [
    { replace: '#partners#', with: languageService.translate(isMentor ? 'mentorsSmall' : 'mentees') },
    { replace: '#partnersCapital#', with: languageService.translate(isMentor ? 'mentors' : 'menteesCapital') },
    {
      replace: '#partnersCapitals#',
      with: languageService.translate(isMentor ? 'mentorsCapitals' : 'menteesCapitals'),
    },
  ];
};

const areMenteesSeeking = (direction: MentoringMatchingDirectionTypeEnum): boolean =>
  direction === MentoringMatchingDirectionTypeEnum.SuggestedMentorsForMentees;
