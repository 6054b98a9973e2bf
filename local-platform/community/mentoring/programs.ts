/*
 * Holds the mentoring programmes in memory and decides who may run them. On loading it draws
 * participants from the members who offer or seek mentoring, pairs some of them, and then gives
 * the first programme a round that is already over. Pairs are kept in the shared list of
 * relationships and point back by programme id, so a programme's pairs are looked up there each
 * time.
 */
import { ZnMentoringMatchMemberTypeEnum } from '../../../src/mentoring/model/match-member-type.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { Failure } from '../../server/answers.ts';
import { namedPeople } from '../named-people.ts';
import { members, personById } from '../people.ts';
import type { Person } from '../person.ts';
import { Random } from '../random.ts';
import { ago, dayText, inDays } from '../time.ts';
import {
  addRelationship,
  endRelationship,
  offersMentoring,
  type Relationship,
  relationships,
  seeksMentoring,
} from './relationships.ts';

export interface MentoringProgram {
  /** A GUID. */
  id: string;
  name: string;
  /** YYYY-MM-DD */
  startDate: string | null;
  endDate: string | null;
  ownerIds: number[];
  /**
   * Only who takes part; the role is not stored but worked out by memberTypeOf.
   */
  participantIds: number[];
  /** Counts as text; nothing for no limit. */
  settings: { mentorLimit: string | null; menteeLimit: string | null };
}

const [mentors, mentees] = [members().filter(offersMentoring), members().filter(seeksMentoring)];

/**
 * Start and end are in days from today, and share is the part of all mentors and mentees who take
 * part. A share of 0 makes a programme without participants or pairs. The name seeds the draws, so
 * renaming a draft changes its people and pairs.
 */
const drafts: [name: string, startsAgo: number, endsIn: number, share: number, ownerIds: number[]][] = [
  ['First year after the degree', 150, 120, 0.5, [1, 4]],
  ['Back to work', 60, 200, 0.2, [5]],
  ['Women who found companies', 10, 350, 0, [4]],
];

export const programs: MentoringProgram[] = drafts.map(([name, startsAgo, endsIn, share, ownerIds], index) => {
  const random = new Random(name);
  // Whoever both offers and seeks is in both lists; the set counts them once. Ten mentors and
  // eight mentees with three in common are 15 people, and a share of 0.5 takes 8.
  const everybody = [...new Set([...mentors, ...mentees])];
  return {
    id: `3f1c9a52-7d4e-4b1a-9c60-5d2e8f7a1b0${index + 1}`,
    name,
    startDate: dayText(ago(startsAgo)),
    endDate: dayText(inDays(endsIn)),
    ownerIds,
    participantIds: random.sample(everybody, Math.round(everybody.length * share)).map(({ id }) => id),
    settings: { mentorLimit: '3', menteeLimit: '3' },
  };
});

for (const program of programs) {
  const random = new Random(`pairs of ${program.name}`);
  const people = program.participantIds.map(personById);
  const [theirMentors, theirMentees] = [people.filter(offersMentoring), people.filter(seeksMentoring)];
  // At most half the mentees get a mentor, rounded down: of seven, three. The others remain free
  // to be matched.
  for (const mentee of theirMentees.slice(0, Math.floor(theirMentees.length / 2))) {
    const mentor = random.pick(theirMentors);
    // Somebody in both roles can draw themselves. They are passed over without a second draw.
    if (mentor === mentee) {
      continue;
    }
    const isPast = random.chance(0.15);
    // At most 55 days, so that pairs begin after their programme, the youngest one with
    // participants having started 60 days ago. At least 5, so that a past pair, ended 2 days ago,
    // began before it ended.
    const days = random.between(5, 55);
    addRelationship(mentor, mentee, {
      status: isPast ? RequestStatus.Past : RequestStatus.Current,
      programId: program.id,
      created: ago(days, 10),
      started: ago(days, 10),
      ended: isPast ? ago(2, 16) : null,
    });
  }
}

addFirstRound(programs[0]!);

/** Those who came together when the program began have finished. */
function addFirstRound({ id: programId, participantIds }: MentoringProgram): void {
  // These pairs start 125 to 148 days ago, just after the programme's 150, and end 58 to 75 days
  // ago, before the pairs above begin. Changing the first draft's start means changing these
  // numbers too.
  const random = new Random('first round');
  // Named people have the lowest ids and are left out of this finished round.
  const people = participantIds.map(personById).filter(({ id }) => id > namedPeople.length);
  const theirMentors = people.filter(offersMentoring);
  for (const mentee of people.filter(seeksMentoring)) {
    const mentor = random.pick(theirMentors);
    const days = random.between(125, 148);
    if (mentor !== mentee) {
      addRelationship(mentor, mentee, {
        status: RequestStatus.Past,
        programId,
        created: ago(days, 10),
        started: ago(days, 10),
        ended: ago(random.between(58, 75), 16),
      });
    }
  }
}

export function programById(id: string): MentoringProgram {
  // GUIDs are compared without regard to case, as an address may spell them either way.
  const program = programs.find((entry) => entry.id.toLowerCase() === id.toLowerCase());
  if (!program) {
    throw new Failure(404, 'This programme does not exist any more.');
  }
  return program;
}

/** Members run the programs that they own, administrators all. */
export const programsOf = (me: Person): MentoringProgram[] =>
  programs.filter(({ ownerIds }) => me.isSchoolAdmin || ownerIds.includes(me.id));

/** The program in the address, for those who run it. */
export function programOf({ me, params }: { me: Person; params: Record<string, string> }): MentoringProgram {
  // An unknown programme fails with 404 before ownership is looked at; 401 is for one that exists
  // but is run by others.
  const program = programById(params['programId'] ?? params['id'] ?? '');
  if (!programsOf(me).includes(program)) {
    throw new Failure(401, 'Only the owners of a programme can do this.');
  }
  return program;
}

export const pairsOf = (program: MentoringProgram): Relationship[] =>
  relationships.filter(({ programId }) => programId === program.id);

/** Ends what still runs of these, or of all its pairs. */
export function endPairs(program: MentoringProgram, ids?: readonly number[]): void {
  // Without ids every current pair ends; with an empty list none does. Ids from other programmes
  // have no effect, as only this one's pairs are considered.
  pairsOf(program)
    .filter(({ id, status }) => status === RequestStatus.Current && (ids?.includes(id) ?? true))
    .forEach(endRelationship);
}

/** Its pairs end with it, and stay in the history of the two. */
export function deleteProgram(program: MentoringProgram): void {
  endPairs(program);
  // Needs the very object from the list, as programById returns it: a copy has index -1, and
  // splice would then remove the last programme.
  programs.splice(programs.indexOf(program), 1);
}

export const participantsOf = (program: MentoringProgram): Person[] => program.participantIds.map(personById);

/** In which role somebody takes part follows from what they offer and seek. */
export function memberTypeOf(person: Person): ZnMentoringMatchMemberTypeEnum {
  // Anybody who does not offer mentoring counts as a mentee, even if they do not seek it either.
  if (!offersMentoring(person)) {
    return ZnMentoringMatchMemberTypeEnum.Mentee;
  }
  return seeksMentoring(person) ? ZnMentoringMatchMemberTypeEnum.Both : ZnMentoringMatchMemberTypeEnum.Mentor;
}
