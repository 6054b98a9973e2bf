/*
 * Reports what members offer and seek in help and mentoring: how many, where they live and how
 * their number grew. Some reports take the kinds from the query, others have them fixed. Two
 * questions run through them: who may choose a kind, answered by whoMayChoose, and who has chosen
 * it, answered by whoChose. The member list is read again for each call.
 */
import type { GivingOverview } from '../../../../src/analytics/willing-to-give/giving-figures.ts';
import { MentorshipItemType } from '../../../../src/core/offers/mentorship-item-type.ts';
import { members } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import type { Call, Feature } from '../../../server/feature.ts';
import { chosenOf, whoMayChoose } from '../../offers/options.ts';
import { addReport } from '../add-report.ts';
import { byCountry, growthOf, shareOf } from '../over-time.ts';
import { helpQuestions, mentoringQuestions } from './questions.ts';

const { OfferHelp, SeekHelp, OfferMentoring, SeekMentoring } = MentorshipItemType;

/** What members offer and seek. Its files come by mail. */
export default {
  routes({ admin }) {
    // Gives the reports their shared path and the option for mail.
    const add = (path: string, figures: (call: Call) => unknown): void =>
      addReport(admin, `/analytics/willing-to-give${path}`, figures, { isMailed: true });
    // Goes by the day members joined, not the day they chose. The curve shows how those who have
    // chosen by now came to the community.
    const growth = (...kinds: MentorshipItemType[]) => growthOf(whoChose(...kinds).map(({ joined }) => joined));

    add('/overview', (call) => overviewOf(kindsIn(call)));
    add('/help-growth', (call) => growth(...kindsIn(call)));
    add('/seeking-help-growth', () => growth(SeekHelp, SeekMentoring));
    // Members who may choose one of the kinds but have chosen none of them, by country.
    add('/potential-help', (call) => {
      const willing = whoChose(...kindsIn(call));
      return byCountry(whoMayChoose(kindsIn(call), members()).filter((person) => !willing.includes(person)));
    });
    add('/help-questions', () => helpQuestions(members()));
    add('/mentoring-questions', () => mentoringQuestions(members()));
    // Somebody who offers both help and mentoring is counted once, as whoChose filters members and
    // does not list choices.
    add('/offering-map', () => byCountry(whoChose(OfferHelp, OfferMentoring)));
    add('/help-map', () => byCountry(whoChose(OfferHelp)));
    add('/mentoring-map', () => byCountry(whoChose(OfferMentoring)));
    add('/seeking-help-map', () => byCountry(whoChose(SeekHelp)));
    add('/seeking-mentoring-map', () => byCountry(whoChose(SeekMentoring)));
  },
} satisfies Feature;

/**
 * The parameter may be repeated, one id each time; the ids come as text and are turned into
 * numbers.
 */
const kindsIn = (call: Call): MentorshipItemType[] => call.queryAll('helpTypeIds').map(Number);

/**
 * One of the kinds is enough; a member need not have chosen them all.
 */
const whoChose = (...kinds: MentorshipItemType[]): Person[] =>
  members().filter((person) => chosenOf(person, ...kinds).length > 0);

function overviewOf(kinds: MentorshipItemType[]): GivingOverview {
  // The willing are picked from the able, so the percentage cannot pass 100. With 200 members, 80
  // able and 20 willing, it is 25, a share of the able and not of all members.
  const able = whoMayChoose(kinds, members());
  const willing = able.filter((person) => chosenOf(person, ...kinds).length > 0);
  return {
    registeredUsers: members().length,
    usersAbleToGive: able.length,
    usersWillingToGive: willing.length,
    percentageUsersWilling: shareOf(willing.length, able.length),
  };
}
