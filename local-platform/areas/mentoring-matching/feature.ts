/*
 * Serves the matching of mentors and mentees in a program: choosing partners for one person by
 * hand, matching two whole sides automatically, and writing to the people matched. The shapes at
 * the top check what comes in, rolesIn decides who seeks and who is offered, and searchSide,
 * pairsAmong and matchAll narrow people down to couples. Couples then go to start or suggest,
 * directly when a client chose them and through runInBackground when the match is automatic. The
 * lasting state touched here is the program's list of participants, the relationships and the
 * running timers.
 */
import {
  type AutoMatch,
  MentoringAutoMatchProcessType as Process,
} from '../../../src/mentoring/matching/model/auto-match.ts';
import {
  type MailMessageTranslation,
  ZnMentoringProcessTypeEnum,
} from '../../../src/mentoring/matching/model/match-mail.ts';
import type { MatchedUser } from '../../../src/mentoring/matching/model/matching-user.ts';
import { ZnMentoringMatchMemberTypeEnum as Member } from '../../../src/mentoring/model/match-member-type.ts';
import { MentoringMatchingDirectionTypeEnum as Direction } from '../../../src/mentoring/model/matching-direction-type.ts';
import { MentoringRoleEnum as Role } from '../../../src/mentoring/model/mentoring-role.ts';
import type { UserProfileLocation } from '../../../src/profile/model/user-profile.ts';
import { baseUser } from '../../community/cards.ts';
import { memberTypeOf, programOf } from '../../community/mentoring/programs.ts';
import { offersMentoring, seeksMentoring } from '../../community/mentoring/relationships.ts';
import { members, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { searchPeople } from '../../community/search.ts';
import { bare } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { pageOf } from '../../server/paging.ts';
import { kindOf, list, number, oneOf, optional, record, text, whole } from '../../server/shape.ts';
import { categoryFilters } from '../directory/category-filters.ts';
import { confetti } from '../root-dialogs/confetti.ts';
import { couplesOf, isRunning, runInBackground, start, stop, suggest } from './bring-together.ts';
import { conflictsBetween } from './conflicts.ts';
import { defaultTexts } from './mail-texts.ts';
import {
  filterPeople,
  matchAll,
  matchedUser,
  matchingUser,
  pairsAmong,
  peopleIn,
  searchSide,
  toMatchedPair,
} from './sides.ts';
import { texts } from './texts.ts';

/** More people than that are matched in the background, or not at all. */
const SHOWN_AT_ONCE = 150;
/**
 * Both limits are included in the lower step: 150 people are matched at once, 151 to 1000 are
 * reported as a high count, and 1001 as too many.
 */
const MOST = 1000;

/** How many partners a search by hand shows of each seeker at first. */
const TOP = 3;

const page = record({ pageNumber: number, perPage: number });
const ids = optional(list(number));
const side = record({
  paginationFilter: optional(page),
  directionType: optional(kindOf(Direction)),
  userIds: ids,
  userTypeIds: ids,
  companyIds: ids,
  groupIds: ids,
  additionalSettingIds: ids,
  categoryFieldItems: optional(list(record({ id: number, categoryFieldId: number }))),
  locations: optional(list(whole<UserProfileLocation>())),
  matchingStatusId: optional(number),
});
const bothSides = record({ mentorFilter: side, menteeFilter: side });
/**
 * Carries two paginations. The handlers for partners use the outer one and leave the one inside
 * targetUsersFilter alone.
 */
const partners = record({ userId: number, targetUsersFilter: side, paginationFilter: page });
const partnerSearch = record({
  userId: number,
  directionType: kindOf(Direction),
  freeText: text(100),
  paginationFilter: page,
});
const matches = list(record({ mentorId: number, menteeId: number }));
const messageTexts = list(
  record({
    mentoringProcessType: kindOf(ZnMentoringProcessTypeEnum),
    mentorType: oneOf(Member.Mentor, Member.Mentee),
    mailTranslations: whole<Record<number, MailMessageTranslation>>(),
  }),
);

type Side = ReturnType<typeof side>;

/** Bringing mentors and mentees of a program together, and adding people to it. */
export default {
  texts,
  routes({ get, post, put, open }) {
    const under = (path: string): string => `/mentoring-programs/:programId${path}`;

    get('/category-fields/:languageId', ({ id }) => categoryFilters(id('languageId'), false));
    open.get(
      [
        '/global/mentoring/animations/mentoring-match-succeeded.json',
        '/global/mentoring/animations/mentoring-mail-succeeded.json',
      ],
      () => bare(confetti()),
    );

    // This search changes the program: everybody it finds becomes a participant.
    post(under('/participants/search'), side, (call) => {
      const program = programOf(call);
      // Leaving out those who take part already keeps an id from being added a second time, and
      // makes a repeated search give only newcomers.
      const others = members().filter(({ id }) => !program.participantIds.includes(id));
      const able = others.filter((person) => offersMentoring(person) || seeksMentoring(person));
      const added = filterPeople(call.body, able);
      program.participantIds.push(...added.map(({ id }) => id));
      return pageOf(
        added.map((person) => ({ ...baseUser(person), mentoringMemberType: memberTypeOf(person) })),
        {},
        added.length,
      );
    });

    post([under('/individual-match/validate-filters'), under('/auto-match/validate-filters')], bothSides, (call) => {
      const { mentorFilter, menteeFilter } = call.body;
      // Only the picked ids of each filter count here. Without userIds a side is empty, whatever
      // else its filter asks for.
      const people = [mentorFilter, menteeFilter].map(({ userIds }) => (userIds ?? []).map(personById));
      return conflictsBetween(programOf(call), people[0]!, people[1]!);
    });

    post(under('/individual-match/search'), side, (call) => {
      const program = programOf(call);
      // The people listed are those who look for a partner, so the side searched is the seekers'
      // own; the routes below search the partners' side.
      const role = rolesIn(call.body).seekers;
      const people = searchSide(program, call.body, role);
      return cut(people, call.body.paginationFilter, (person) => matchingUser(program, person, role));
    });
    // Builds the handler for two routes that differ in the number of partners. Without a number,
    // slice runs to the end and keeps them all.
    const suggestions = (most?: number) => (call: Call<ReturnType<typeof partners>>) => {
      const program = programOf(call);
      const { userId, targetUsersFilter, paginationFilter } = call.body;
      const roles = rolesIn(targetUsersFilter);
      const seeker = personById(userId);
      const candidates = searchSide(program, targetUsersFilter, roles.partners);
      // pairsAmong wants mentors first and mentees second, so the seeker goes in as a side of one
      // person, first or second by role. From each pair the partner is taken, as the seeker is the
      // same in all.
      const fitting =
        roles.partners === Role.Mentor
          ? pairsAmong(program, candidates, [seeker]).map(({ mentor }) => mentor)
          : pairsAmong(program, [seeker], candidates).map(({ mentee }) => mentee);
      return {
        matchingUser: matchingUser(program, seeker, roles.seekers),
        matchedUsers: cut(fitting.slice(0, most), paginationFilter, (person) =>
          matchedUser(program, seeker, person, roles.partners),
        ),
      };
    };
    post(under('/individual-match/top'), partners, suggestions(TOP));
    post(under('/individual-match/match'), partners, suggestions());
    // Searches the partners' side by text and does not ask pairsAmong, so people can turn up here
    // whom the match route leaves out.
    post(under('/individual-match/all-available'), partnerSearch, (call) => {
      const program = programOf(call);
      const { userId, freeText, paginationFilter } = call.body;
      const seeker = personById(userId);
      const role = rolesIn(call.body).partners;
      // The seeker may be in the partners' side too, as one person can both offer and seek
      // mentoring, and must not be offered to themselves.
      const found = searchPeople(
        peopleIn(program, role).filter((person) => person !== seeker),
        freeText,
      );
      return cut(found, paginationFilter, (person): MatchedUser => matchedUser(program, seeker, person, role));
    });
    get(under('/individual-match/matching-user/:userId'), (call) => {
      // The query carries the name of the direction, not its value. A missing or unknown name
      // gives undefined, and rolesIn then treats the person as a mentee.
      const direction = Direction[call.query['directionType'] as keyof typeof Direction];
      return matchingUser(
        programOf(call),
        personById(call.id('userId')),
        rolesIn({ directionType: direction }).seekers,
      );
    });

    post(under('/auto-match/match'), bothSides, (call): AutoMatch => {
      const program = programOf(call);
      const [mentors, mentees] = sidesOf(program, call.body);
      const count = mentors.length + mentees.length;
      // Both sides are counted together: 100 mentors and 60 mentees make 160, which is over the
      // first limit although neither side is. No pairs are worked out then, and usersLimit names
      // the limit that was passed.
      if (count > SHOWN_AT_ONCE) {
        return {
          matchedPairs: [],
          mentoringAutoMatchProcessType: count > MOST ? Process.ExceedUsersLimit : Process.HighUsersCount,
          usersLimit: count > MOST ? MOST : SHOWN_AT_ONCE,
        };
      }
      // The same chain of searchSide, pairsAmong and matchAll runs in the background routes. A
      // change to one has to be made in the others, or the preview shows other couples than those
      // that are matched.
      return {
        matchedPairs: matchAll(pairsAmong(program, mentors, mentees)).map((pair) => toMatchedPair(program, pair)),
        mentoringAutoMatchProcessType: Process.Standard,
        usersLimit: SHOWN_AT_ONCE,
      };
    });
    get(under('/auto-match/pair-details'), (call) => {
      const program = programOf(call);
      const [mentor, mentee] = ['mentorId', 'menteeId'].map((name) => personById(Number(call.query[name])));
      // Only the indications are taken from this record. The mentee is passed as the seeker and
      // the mentor as the partner, which has to agree with the role at the end.
      const { mentoringMatchingIndications } = matchedUser(program, mentee!, mentor!, Role.Mentor);
      return {
        mentor: matchingUser(program, mentor!, Role.Mentor),
        mentee: matchingUser(program, mentee!, Role.Mentee),
        mentoringMatchingIndications,
      };
    });

    get(under('/manage-relationships'), (call) => {
      programOf(call);
      // A query holds text, so the value is made a number before it goes through the same kind of
      // check as the fields of a body.
      return defaultTexts(kindOf(ZnMentoringProcessTypeEnum)(Number(call.query['processType']), 'processType'));
    });
    post(
      under('/manage-relationships/start-relationships'),
      record({ messageTexts, mentorshipMatches: matches }),
      (call) => {
        const program = programOf(call);
        // Throws when one pair is impossible, so no relationship is begun and no mail sent unless
        // the whole selection can be used.
        const couples = couplesOf(program, call.body.mentorshipMatches);
        start(program, couples, call.body.messageTexts);
        // Impossible pairs have thrown by now, so each couple that is left is reported as valid,
        // in the order of the request.
        return {
          generalErrorTranslationKey: null,
          mentoringMatchValidation: couples.map(() => ({ valid: true, errorTranslationKey: null })),
        };
      },
    );
    post(
      under('/manage-relationships/send-suggested-mails'),
      record({
        messageTexts,
        mailUserParameters: record({ mentorRecipients: matches, menteeRecipients: matches }),
      }),
      (call) => {
        const program = programOf(call);
        const { mentorRecipients, menteeRecipients } = call.body.mailUserParameters;
        // Both selections are checked before the first mail leaves. Checking the mentees' pairs
        // after writing to the mentors would leave half of the mails sent when one of them is
        // refused.
        const toMentors = couplesOf(program, mentorRecipients);
        const toMentees = couplesOf(program, menteeRecipients);
        toMentors.forEach((couple) => suggest(couple, Member.Mentor, call.body.messageTexts));
        toMentees.forEach((couple) => suggest(couple, Member.Mentee, call.body.messageTexts));
        return true;
      },
    );

    post(
      under('/auto-match/manage-relationships/start-relationships'),
      record({ messageTexts, mentoringMatchingFilters: bothSides }),
      (call) => {
        const program = programOf(call);
        runInBackground(program, () => {
          // The sides are searched when the timer fires, not when the call comes in, so people who
          // joined the program in between are considered.
          const [mentors, mentees] = sidesOf(program, call.body.mentoringMatchingFilters);
          start(program, matchAll(pairsAmong(program, mentors, mentees)), call.body.messageTexts);
        });
        // Says that the match is planned, not that it is done; is-active tells when it is over.
        return true;
      },
    );
    post(
      under('/auto-match/manage-relationships/send-suggested-mails'),
      record({ messageTexts, matchMemberType: kindOf(Member), mentoringMatchingFilters: bothSides }),
      (call) => {
        const program = programOf(call);
        // Shares the one timer per program with the route that starts relationships, so while
        // either waits, the other is refused.
        runInBackground(program, () => {
          const [mentors, mentees] = sidesOf(program, call.body.mentoringMatchingFilters);
          // Each couple is written to as matchMemberType says, to one side or both. No
          // relationship is added here: that is what sets a suggestion apart from a start.
          matchAll(pairsAmong(program, mentors, mentees)).forEach((couple) =>
            suggest(couple, call.body.matchMemberType, call.body.messageTexts),
          );
        });
        return true;
      },
    );
    get(under('/auto-match/manage-relationships/is-active'), (call) => isRunning(programOf(call)));
    put(under('/auto-match/manage-relationships/cancel'), (call) => {
      // Helps only while the match is waiting. Once it has begun, its timer is gone and there is
      // nothing left to clear.
      stop(programOf(call));
      return true;
    });
  },
} satisfies Feature;

/**
 * Whatever is not SuggestedMenteesForMentors, a missing direction included, means a mentee who
 * looks for mentors.
 */
const rolesIn = ({ directionType }: Pick<Side, 'directionType'>): { seekers: Role; partners: Role } =>
  directionType === Direction.SuggestedMenteesForMentors
    ? { seekers: Role.Mentor, partners: Role.Mentee }
    : { seekers: Role.Mentee, partners: Role.Mentor };

/**
 * The order is mentors, then mentees, as pairsAmong expects; callers take the two apart by
 * position.
 */
const sidesOf = (
  program: ReturnType<typeof programOf>,
  filters: ReturnType<typeof bothSides>,
): [Person[], Person[]] => [
  searchSide(program, filters.mentorFilter, Role.Mentor),
  searchSide(program, filters.menteeFilter, Role.Mentee),
];

/** Only what is shown is worked out. */
function cut<T>(
  people: readonly Person[],
  wanted: { pageNumber: number; perPage: number } | null | undefined,
  show: (person: Person) => T,
): { data: T[]; totalCount: number } {
  // Without a wanted page the first 20 people are shown. The numbers become text because pageOf
  // reads them in the form of a query.
  const { data, totalCount } = pageOf(people, {
    pageNumber: String(wanted?.pageNumber ?? 1),
    perPage: String(wanted?.perPage ?? 20),
  });
  return { data: data.map(show), totalCount };
}
