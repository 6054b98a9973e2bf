import { MentoringRoleEnum } from '../../model/mentoring-role';
import type { MatchingIndicationType, MatchingUser } from '../model/matching-user';

/** What can speak for a match. */
export interface MatchingFact {
  kind: MatchingIndicationType;
  titleKey: string;
  /** One line for each course of study. */
  text: string;
}

/** What is known of somebody, in the order in which it is shown. */
export function matchingFacts(
  { mentoringTranslationKeys, mentoringMatchingUserCategories: categories, formattedAddress }: MatchingUser,
  role: MentoringRoleEnum,
  translate: (key: number) => string,
): MatchingFact[] {
  const facts: (Omit<MatchingFact, 'text'> & { text?: string | null })[] = [
    {
      kind: 'mentoring',
      titleKey: role === MentoringRoleEnum.Mentor ? 'helpOffered' : 'helpSeeking',
      text: mentoringTranslationKeys?.map(translate).join(', '),
    },
    {
      kind: 'majorField',
      titleKey: 'educationInformation',
      text: categories?.majorCategories?.map((texts) => texts.join(', ')).join('\n'),
    },
    { kind: 'jobFunction', titleKey: 'position', text: categories?.jobFunction },
    { kind: 'industry', titleKey: 'industry', text: categories?.industries?.join(', ') },
    { kind: 'location', titleKey: 'location', text: formattedAddress },
  ];
  return facts.filter((fact): fact is MatchingFact => Boolean(fact.text));
}
