/*
 * Explains why people picked by hand cannot all be matched. pairsAmong first says which pairs are
 * possible; whoever appears in none of them is lonely, and mostly the lonely ones are then
 * examined for reasons. The reasons found are joined into one number, so that a client can show
 * several at once.
 */
import { FiltersValidationType } from '../../../src/mentoring/matching/search/filters-validation-type.ts';
import { MentoringRoleEnum } from '../../../src/mentoring/model/mentoring-role.ts';
import type { MentoringProgram } from '../../community/mentoring/programs.ts';
import { offersMentoring, seeksMentoring } from '../../community/mentoring/relationships.ts';
import type { Person } from '../../community/person.ts';
import { areTogether, hasRoom, pairsAmong } from './sides.ts';

const STUDENT = 2;

/** What keeps people apart who were picked by hand, as bits. Whoever has a possible partner stands in nobody's way. */
export function conflictsBetween(
  program: MentoringProgram,
  mentors: readonly Person[],
  mentees: readonly Person[],
): number {
  const pairs = pairsAmong(program, mentors, mentees);
  // With mentors A and B, mentee C and the single possible pair A and C, only B is lonely.
  const paired = new Set(pairs.flatMap(({ mentor, mentee }) => [mentor, mentee]));
  const [lonelyMentors, lonelyMentees] = [mentors, mentees].map((people) => people.filter((one) => !paired.has(one)));
  // Two empty selections end here as well, since nobody is lonely in them.
  if (!lonelyMentors!.length && !lonelyMentees!.length) {
    return FiltersValidationType.None;
  }
  // Reasons do not exclude one another. Existing relationships are looked for among everybody
  // picked, not just the lonely ones. The last reason concerns mentors without any type but
  // STUDENT: types 2 and 4 together pass, 2 alone does not.
  const findings: [isFound: boolean, finding: FiltersValidationType][] = [
    [!pairs.length, FiltersValidationType.noSuggestedMatches],
    [
      !lonelyMentors!.every(offersMentoring) || !lonelyMentees!.every(seeksMentoring),
      FiltersValidationType.mentoring_UsersNotOfferingOrSeekingMentoring,
    ],
    [
      lonelyMentors!.some((one) => !hasRoom(program, one, MentoringRoleEnum.Mentor)) ||
        lonelyMentees!.some((one) => !hasRoom(program, one, MentoringRoleEnum.Mentee)),
      FiltersValidationType.mentoring_UsersHaveReachedTheirMentoringLimits,
    ],
    [
      mentors.some((mentor) => mentees.some((mentee) => areTogether(mentor, mentee))),
      FiltersValidationType.mentoring_UsersMayAlreadyInRelationship,
    ],
    [
      lonelyMentors!.some(({ userTypeIds }) => userTypeIds.every((id) => id === STUDENT)),
      FiltersValidationType.mentoring_UsersNotAllowedToMentor,
    ],
  ];
  const bits = findings.reduce((sum, [isFound, finding]) => (isFound ? sum | finding : sum), 0);
  // Somebody is lonely at this point, so the answer must not be None even when none of the reasons
  // applies.
  return bits || FiltersValidationType.mentoring_UsersNotOfferingOrSeekingMentoring;
}
