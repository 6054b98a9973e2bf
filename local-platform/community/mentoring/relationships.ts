/*
 * Keeps mentoring requests and relationships in one array in memory and decides how they may
 * change. Loading the module fills it, first from what members seek and offer, drawn with seeded
 * randomness, then with fixed entries for one member. New requests pass through askForMentoring,
 * which checks the pair and the limits before addRelationship appends; answers and endings pass
 * through changeRelationship, which edits the record in place. Both throw through refuse before
 * they change anything. statusBetween relies on the order of appending to find the latest.
 */
import {
  type MentoringRestriction,
  MentoringRestrictionType,
  UNLIMITED,
} from '../../../src/core/offers/mentoring-restriction.ts';
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { chosenOf } from '../../areas/offers/options.ts';
import { USER_TYPES } from '../../areas/platform-settings/user-types.ts';
import { Failure } from '../../server/answers.ts';
import { nextId } from '../../server/records.ts';
import { members, personById } from '../people.ts';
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
  /**
   * Set once a request is accepted; like ended, it stays null when the request is declined or
   * taken back.
   */
  started: Date | null;
  ended: Date | null;
}

/** How many mentors (requests) and mentees members may have at once, by user type. Those that are free have theirs, too. */
export const restrictions: MentoringRestriction[] = [
  { type: MentoringRestrictionType.MentoringRequests, value: 3 },
  { type: MentoringRestrictionType.MenteesNumber, value: 5 },
].flatMap((limit, index) =>
  Array.from({ length: USER_TYPES }, (_, type) => ({
    ...limit,
    id: index * USER_TYPES + type + 1,
    useTypeId: type + 1,
    minValue: 0,
    maxValue: 10,
  })),
);

/** Of several user types the one that allows most counts. */
export function limitsOf({ userTypeIds }: Person): { mentors: number; mentees: number } {
  // Only restrictions of the person's own user types count, and the 0 keeps Math.max from
  // answering -Infinity where there are none. Somebody without a user type therefore has no room
  // for mentors or mentees.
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

const isCurrent = ({ status }: Relationship): boolean => status === RequestStatus.Current;
export const isOpen = (relationship: Relationship): boolean =>
  relationship.status === RequestStatus.Pending || isCurrent(relationship);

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
  // The mentor's order decides among shared topics: offered A, B and sought B, A gives A. Without
  // a shared one the mentee's first wish goes before the mentor's first offer.
  return offered.find((topic) => sought.includes(topic)) ?? sought[0] ?? offered[0] ?? FIRST_TOPIC;
}

/** Everybody who seeks mentoring has asked one or two of those who offer it. */
export const relationships: Relationship[] = [];

/**
 * Appends without checking limits or whether the two are connected already; askForMentoring does
 * so before it calls this.
 */
export function addRelationship(
  mentor: Person,
  mentee: Person,
  details: Partial<Omit<Relationship, 'id' | 'mentorId' | 'menteeId'>> = {},
): Relationship {
  // The details overwrite the defaults above them, but the topic is set after the spread, so that
  // a missing or undefined one still falls back to topicOf.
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
  // The seed holds the mentee's id, so the same members lead to the same relationships at each
  // start. The draws share one generator: one more or one fewer changes those that follow for that
  // mentee.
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
    // Start and end are shares of this age: a Past one of 100 days was asked for 100 days ago,
    // began 90 days ago and ended 20 days ago.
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

/** The member as whom most people try the client finds something in every tab. */
const ofHannah = [
  {
    mentorId: 1,
    menteeId: 14,
    askedById: 14,
    topic: TranslationKeyId.MentoringOption2,
    status: RequestStatus.Pending,
    days: 4,
    question: 'Your talk made me rewrite my whole CV. Could we meet twice before the summer? I bring the biscuits.',
  },
  {
    mentorId: 12,
    menteeId: 1,
    askedById: 12,
    topic: TranslationKeyId.MentoringOption10,
    status: RequestStatus.Pending,
    days: 11,
    question: 'You said your knees shake on stage. Mine did for eleven years. Shall we practise?',
  },
  {
    mentorId: 1,
    menteeId: 16,
    askedById: 1,
    topic: TranslationKeyId.MentoringOption6,
    status: RequestStatus.Pending,
    days: 7,
    question: 'I read that you look for somebody who knows archives. I know forty boats and their papers.',
  },
  {
    mentorId: 1,
    menteeId: 8,
    askedById: 8,
    topic: TranslationKeyId.MentoringOption4,
    status: RequestStatus.Current,
    days: 120,
    question: 'From September I lead four people who have all been there longer than me. Help.',
  },
  {
    mentorId: 6,
    menteeId: 1,
    askedById: 1,
    topic: TranslationKeyId.MentoringOption3,
    status: RequestStatus.Declined,
    days: 40,
    question: 'How does one go from a museum that smells of tar to making films?',
    declineMessage: 'Dear Hannah,\n\nI am at sea until the autumn. Ask me again then!',
  },
  {
    mentorId: 15,
    menteeId: 1,
    askedById: 1,
    topic: TranslationKeyId.MentoringOption5,
    status: RequestStatus.Canceled,
    days: 75,
    question: 'Could you explain regional partnerships to me, slowly?',
  },
  {
    mentorId: 10,
    menteeId: 1,
    askedById: 1,
    topic: TranslationKeyId.MentoringOption1,
    status: RequestStatus.Past,
    days: 400,
    question: 'I would like to learn to plan further ahead than a week.',
  },
];
// personById throws for an unknown id, so these ids must exist when the module loads. The Current
// entry of 120 days began 118 days ago; the Past one of 400 days began 398 days ago and ended 30
// days ago.
for (const { mentorId, menteeId, days, question, ...details } of ofHannah) {
  const isPast = details.status === RequestStatus.Past;
  addRelationship(personById(mentorId), personById(menteeId), {
    ...details,
    requestMessage: `<p>${question}</p>`,
    created: ago(days),
    started: isPast || details.status === RequestStatus.Current ? ago(days - 2) : null,
    ended: isPast ? ago(30) : null,
  });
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
  // An open one wins even if a later one has ended. Otherwise the last in the array counts as the
  // latest, whatever its dates; null means that the two never had one.
  return (theirs.find(isOpen) ?? theirs.at(-1))?.status ?? null;
}

/**
 * In the answer, mentors looks at this person as a mentee and mentees at them as a mentor. The
 * predicate decides whether unanswered requests take up room.
 */
export function reachedLimits(
  person: Person,
  counts: (relationship: Relationship) => boolean = isOpen,
): { mentors: boolean; mentees: boolean } {
  const { id, menteeLimit } = person;
  const limits = limitsOf(person);
  const counted = relationships.filter(counts);
  // The member's own number can lower the platform's limit but not raise it: with a limit of 5, a
  // wish of 2 gives 2, while 8 or null gives 5. A wish of 0 is reached at once, as 0 >= 0.
  return {
    mentors: counted.filter(({ menteeId }) => menteeId === id).length >= limits.mentors,
    mentees:
      counted.filter(({ mentorId }) => mentorId === id).length >=
      Math.min(menteeLimit ?? limits.mentees, limits.mentees),
  };
}

const refuse = (reason: string): never => {
  throw new Failure(400, reason);
};

/** A member asks for mentoring, or offers it. */
export function askForMentoring(
  mentor: Person,
  mentee: Person,
  request: { askedById: number } & Parameters<typeof addRelationship>[2],
): Relationship {
  // Only an open one stands in the way; after a refusal, a withdrawal or an end the two may try
  // again.
  const status = statusBetween(mentor.id, mentee.id);
  if (status === RequestStatus.Pending || status === RequestStatus.Current) {
    refuse('There is a request or a relationship between the two of you already.');
  }
  mustHaveRoom(mentor, mentee, isOpen);
  return addRelationship(mentor, mentee, request);
}

/** What the two may do about it: who was asked answers, who has asked takes back, and either ends what has begun. */
export function changeRelationship(
  relationship: Relationship,
  me: Person,
  status: RequestStatus,
  declineMessage = '',
): void {
  // With askedById null this is false for both, so neither can cancel and either can accept or
  // decline.
  const isMine = relationship.askedById === me.id;
  const mayBecome: Partial<Record<RequestStatus, readonly RequestStatus[]>> = {
    [RequestStatus.Pending]: isMine ? [RequestStatus.Canceled] : [RequestStatus.Current, RequestStatus.Declined],
    [RequestStatus.Current]: [RequestStatus.Past],
  };
  // Declined, Canceled and Past have no entry, so nothing leads out of them here. Accepting twice
  // is refused too, as Current may only become Past.
  if (!mayBecome[relationship.status]?.includes(status)) {
    refuse('This has changed in the meantime.');
  }
  // Returns before the assignment below, so a message passed along with an ending is not kept.
  if (status === RequestStatus.Past) {
    endRelationship(relationship);
    return;
  }
  if (status === RequestStatus.Current) {
    // Counts running relationships only, since this request is itself still open: with two current
    // mentors and a limit of 3, isOpen would count 3 and refuse. It comes before the first change,
    // so a refusal leaves the request as it was.
    mustHaveRoom(personById(relationship.mentorId), personById(relationship.menteeId), isCurrent);
    relationship.started = new Date();
  }
  Object.assign(relationship, { status, declineMessage });
}

function mustHaveRoom(mentor: Person, mentee: Person, counts: (relationship: Relationship) => boolean): void {
  // The mentor is checked first, so theirs is the reason given when neither has room.
  if (reachedLimits(mentor, counts).mentees) {
    refuse(`${mentor.firstName} has no room for another mentee at the moment.`);
  }
  if (reachedLimits(mentee, counts).mentors) {
    refuse(`${mentee.firstName} has as many mentors as one can have.`);
  }
}

/** The number of mentees that a member wishes for; none of their own without one. */
export function menteeLimitFrom(me: Person, wish: number | null | undefined): number | null {
  const { mentees } = limitsOf(me);
  // Null and undefined skip the check, while 0 is a valid wish and means no mentees; with a limit
  // of 5, both 2.5 and 6 are refused.
  if (wish != null && !(Number.isInteger(wish) && wish >= 0 && wish <= mentees)) {
    refuse(`The number of mentees has to lie between 0 and ${mentees}.`);
  }
  return wish ?? null;
}
