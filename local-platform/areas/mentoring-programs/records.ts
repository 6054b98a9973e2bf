/*
 * Turns stored programs, participants and pairs into the records that the program routes answer
 * with. The view and the edit form share one summary; the view adds counts, the form adds the
 * settings. People are stored as ids and resolved when a record is built, so the records show
 * their current data.
 */
import type { MentoringProgramUser } from '../../../src/mentoring/model/participant.ts';
import type { MentoringProgramMatch } from '../../../src/mentoring/model/program-match.ts';
import type { ProgramForEdit, ProgramForView } from '../../../src/mentoring/model/program.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { ZnMentoringMatchMemberTypeEnum as Role } from '../../../src/mentoring/model/match-member-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { baseUser } from '../../community/cards.ts';
import { memberTypeOf, type MentoringProgram, pairsOf, participantsOf } from '../../community/mentoring/programs.ts';
import type { Relationship } from '../../community/mentoring/relationships.ts';
import { personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { findConversation } from '../messages/conversations.ts';

const summary = ({ id, name, startDate, endDate, ownerIds }: MentoringProgram) => ({
  id,
  name,
  startDate,
  endDate,
  ownerUsersBase: ownerIds.map(personById).map(baseUser),
});

export function programForView(program: MentoringProgram): ProgramForView {
  const roles = participantsOf(program).map(memberTypeOf);
  // Somebody with both roles counts on both sides: one mentor, one mentee and one with both give 2
  // mentors and 2 mentees, so the two numbers can add up to more than the participants.
  const countOf = (role: Role): number => roles.filter((other) => other === role || other === Role.Both).length;
  // Only pairs with the status Current count as matches, so pairs with another status show up in
  // the list of pairs but not in this number.
  return {
    ...summary(program),
    programAggregations: {
      mentoringAggregations: { mentorsCount: countOf(Role.Mentor), menteesCount: countOf(Role.Mentee) },
      matchesCount: pairsOf(program).filter(({ status }) => status === RequestStatus.Current).length,
    },
  };
}

export const programForEdit = (program: MentoringProgram): ProgramForEdit => ({
  ...summary(program),
  settings: program.settings,
});

/**
 * The type is worked out from the person alone, so it is the same in whichever program they take
 * part.
 */
export const participantRecord = (person: Person): MentoringProgramUser => ({
  ...baseUser(person),
  mentoringMemberType: memberTypeOf(person),
});

/**
 * The messages are those of the whole conversation between the two, whatever pair it belongs to,
 * and 0 if they have none. Start and end stay null until the pair has them.
 */
export const pairRecord = (pair: Relationship): MentoringProgramMatch => ({
  mentoringRelationshipId: pair.id,
  mentor: baseUser(personById(pair.mentorId)),
  mentee: baseUser(personById(pair.menteeId)),
  mentoringRelationshipStatus: pair.status,
  mentoringTypeTranslationKey: TranslationKeyId[pair.topic],
  messagesCount: findConversation(pair.mentorId, pair.menteeId)?.messages.length ?? 0,
  requestDate: pair.created.toISOString(),
  startDate: pair.started?.toISOString() ?? null,
  endDate: pair.ended?.toISOString() ?? null,
});
