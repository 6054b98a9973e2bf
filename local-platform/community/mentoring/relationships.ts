import {
  type MentoringRestriction,
  MentoringRestrictionType,
  UNLIMITED,
} from '../../../src/core/offers/mentoring-restriction.ts';
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { chosenOf } from '../../areas/offers/options.ts';
import { userTypes } from '../../areas/platform-settings/user-types.ts';
import { nextId } from '../../server/records.ts';
import { members } from '../people.ts';
import type { Person } from '../person.ts';
import { Random } from '../random.ts';
import { ago } from '../time.ts';

/** A member who mentors another, or was asked to. */
export interface Relationship {
  id: number;
  mentorId: number;
  menteeId: number;
  status: RequestStatus;
  /** Who asked; nobody where the people of a program brought the two together. */
  askedById: number | null;
  /** The program in which they came together. */
  programId: string | null;
  /** What it is about. */
  topic: TranslationKeyId;
  /** Markup. */
  requestMessage: string;
  declineMessage: string;
  created: Date;
  started: Date | null;
  ended: Date | null;
}

/** How many mentors (requests) and mentees members may have at once, by user type. */
export const restrictions: MentoringRestriction[] = [
  { type: MentoringRestrictionType.MentoringRequests, value: 3 },
  { type: MentoringRestrictionType.MenteesNumber, value: 5 },
].flatMap((limit, index) =>
  userTypes.map(({ id }) => ({ ...limit, id: 10 * index + id, useTypeId: id, minValue: 0, maxValue: 10 })),
);

/** Of several user types the one that allows most counts. */
export function limitsOf({ userTypeIds }: Person): { mentors: number; mentees: number } {
  const most = (kind: MentoringRestrictionType): number => {
    const own = restrictions.filter(({ type, useTypeId }) => type === kind && userTypeIds.includes(useTypeId));
    const value = Math.max(0, ...own.map((restriction) => restriction.value));
    return value === UNLIMITED ? Infinity : value;
  };
  return {
    mentors: most(MentoringRestrictionType.MentoringRequests),
    mentees: most(MentoringRestrictionType.MenteesNumber),
  };
}

export const isOpen = ({ status }: Relationship): boolean =>
  status === RequestStatus.Pending || status === RequestStatus.Current;

const FIRST_TOPIC = TranslationKeyId.MentoringOption1;

const questions = [
  'I would like to hear how you found your first job.',
  'Could we talk about moving abroad? I have an offer and many doubts.',
  'Your path is close to the one I have in mind. May I ask you some questions?',
  'I lead a team for the first time. An hour now and then would help me a lot.',
];

export const offersMentoring = (person: Person): boolean =>
  chosenOf(person, MentorshipItemType.OfferMentoring).length > 0;
export const seeksMentoring = (person: Person): boolean =>
  chosenOf(person, MentorshipItemType.SeekMentoring).length > 0;

/** What the mentor offers and the mentee seeks, or else whatever there is. */
export function topicOf(mentor: Person, mentee: Person): TranslationKeyId {
  const offered = chosenOf(mentor, MentorshipItemType.OfferMentoring).map(
    ({ titleTranslationId }) => titleTranslationId,
  );
  const sought = chosenOf(mentee, MentorshipItemType.SeekMentoring).map(({ titleTranslationId }) => titleTranslationId);
  return offered.find((topic) => sought.includes(topic)) ?? sought[0] ?? offered[0] ?? FIRST_TOPIC;
}

/** Everybody who seeks mentoring has asked one or two of those who offer it. */
export const relationships: Relationship[] = [];

export function addRelationship(
  mentor: Person,
  mentee: Person,
  details: Partial<Omit<Relationship, 'id' | 'mentorId' | 'menteeId'>> = {},
): Relationship {
  const relationship: Relationship = {
    id: nextId(relationships.slice(-1)),
    mentorId: mentor.id,
    menteeId: mentee.id,
    status: RequestStatus.Pending,
    askedById: null,
    programId: null,
    requestMessage: '',
    declineMessage: '',
    created: new Date(),
    started: null,
    ended: null,
    ...details,
    topic: details.topic ?? topicOf(mentor, mentee),
  };
  relationships.push(relationship);
  return relationship;
}

const mentors = members().filter(offersMentoring);
for (const mentee of members().filter(seeksMentoring)) {
  const random = new Random(`mentoring ${mentee.id}`);
  for (const mentor of random.sample(mentors, random.between(1, 2))) {
    const status = random.pick([
      RequestStatus.Pending,
      RequestStatus.Current,
      RequestStatus.Current,
      RequestStatus.Current,
      RequestStatus.Declined,
      RequestStatus.Past,
    ]);
    const days = random.between(1, 170);
    const hasStarted = status === RequestStatus.Current || status === RequestStatus.Past;
    addRelationship(mentor, mentee, {
      status,
      askedById: random.chance(0.8) ? mentee.id : mentor.id,
      requestMessage: `<p>${random.pick(questions)}</p>`,
      created: ago(days, random.between(8, 20)),
      started: hasStarted ? ago(Math.round(days * 0.9), 9) : null,
      ended: status === RequestStatus.Past ? ago(Math.round(days * 0.2), 18) : null,
    });
  }
}

export function endRelationship(relationship: Relationship): void {
  relationship.status = RequestStatus.Past;
  relationship.ended = new Date();
}

/** The open request or relationship of two members, or else how their latest one ended. */
export function statusBetween(oneId: number, otherId: number): RequestStatus | null {
  const theirs = relationships.filter(
    ({ mentorId, menteeId }) =>
      (mentorId === oneId && menteeId === otherId) || (mentorId === otherId && menteeId === oneId),
  );
  return (theirs.find(isOpen) ?? theirs.at(-1))?.status ?? null;
}

export function reachedLimits(person: Person): { mentors: boolean; mentees: boolean } {
  const { id, menteeLimit } = person;
  const limits = limitsOf(person);
  const open = relationships.filter(isOpen);
  return {
    mentors: open.filter(({ menteeId }) => menteeId === id).length >= limits.mentors,
    mentees:
      open.filter(({ mentorId }) => mentorId === id).length >= Math.min(menteeLimit ?? limits.mentees, limits.mentees),
  };
}
