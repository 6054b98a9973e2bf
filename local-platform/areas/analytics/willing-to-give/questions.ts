/*
 * Counts, for each option of the help and mentoring questions, how many of the given people offer
 * it and how many seek it. Both exports hand a pair of item types to countsOf and give names to
 * the places of its tuples, so the order of the pair and of the names has to stay offered first,
 * sought second.
 */
import type { HelpQuestion, MentoringQuestion } from '../../../../src/analytics/willing-to-give/giving-figures.ts';
import { MentorshipItemType } from '../../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../../src/core/translations/translation-key-id.ts';
import type { Person } from '../../../community/person.ts';
import { text } from '../../../server/texts/all-texts.ts';
import { chosenOf, optionsOf } from '../../offers/options.ts';

const { OfferHelp, SeekHelp, OfferMentoring, SeekMentoring } = MentorshipItemType;

export const helpQuestions = (people: readonly Person[]): HelpQuestion[] =>
  countsOf(people, OfferHelp, SeekHelp).map(([title, offerHelp, seekHelp]) => ({ title, offerHelp, seekHelp }));

export const mentoringQuestions = (people: readonly Person[]): MentoringQuestion[] =>
  countsOf(people, OfferMentoring, SeekMentoring).map(([title, offerMentoring, seekMentoring]) => ({
    title,
    offerMentoring,
    seekMentoring,
  }));

/** How many offer each option, and how many seek it. */
function countsOf(
  people: readonly Person[],
  offered: MentorshipItemType,
  sought: MentorshipItemType,
): [string, number, number][] {
  // Options are matched by title id, so one that stands in both lists becomes a single row.
  const titles = [...new Set([...optionsOf(offered), ...optionsOf(sought)].map((option) => option.titleTranslationId))];
  return titles.map((title) => {
    // Using some counts a person once per title and side.
    const [offering, seeking] = [offered, sought].map((kind) =>
      people.filter((person) => chosenOf(person, kind).some((option) => option.titleTranslationId === title)),
    );
    return [text(TranslationKeyId[title]), offering!.length, seeking!.length];
  });
}
