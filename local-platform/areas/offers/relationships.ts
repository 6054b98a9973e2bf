import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { members } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Random } from '../../community/random.ts';
import { ago } from '../../community/time.ts';
import { chosenOf } from './options.ts';

/** A member who mentors another, or was asked to. */
export interface Relationship {
  id: number;
  mentorId: number;
  menteeId: number;
  status: RequestStatus;
  created: Date;
}

/** How many mentors and mentees somebody may have at once. */
export const limits = { mentors: 3, mentees: 5 };

const isOpen = ({ status }: Relationship): boolean =>
  status === RequestStatus.Pending || status === RequestStatus.Current;

/** Everybody who seeks mentoring has asked one or two of those who offer it. */
export const relationships: Relationship[] = [];
const mentors = members().filter((person) => chosenOf(person, MentorshipItemType.OfferMentoring).length > 0);
for (const mentee of members().filter((person) => chosenOf(person, MentorshipItemType.SeekMentoring).length > 0)) {
  const random = new Random(`mentoring ${mentee.id}`);
  for (const mentor of random.sample(mentors, random.between(1, 2))) {
    relationships.push({
      id: relationships.length + 1,
      mentorId: mentor.id,
      menteeId: mentee.id,
      status: random.pick([
        RequestStatus.Pending,
        RequestStatus.Current,
        RequestStatus.Current,
        RequestStatus.Current,
        RequestStatus.Declined,
        RequestStatus.Past,
      ]),
      created: ago(random.between(1, 170), random.between(8, 20)),
    });
  }
}

/** The other one has to answer. */
export function askForMentoring(mentor: Person, mentee: Person): void {
  relationships.push({
    id: relationships.length + 1,
    mentorId: mentor.id,
    menteeId: mentee.id,
    status: RequestStatus.Pending,
    created: new Date(),
  });
}

/** The open request or relationship of two members, or else how their latest one ended. */
export function statusBetween(oneId: number, otherId: number): RequestStatus | null {
  const theirs = relationships.filter(
    ({ mentorId, menteeId }) =>
      (mentorId === oneId && menteeId === otherId) || (mentorId === otherId && menteeId === oneId),
  );
  return (theirs.find(isOpen) ?? theirs.at(-1))?.status ?? null;
}

export function reachedLimits({ id, menteeLimit }: Person): { mentors: boolean; mentees: boolean } {
  const open = relationships.filter(isOpen);
  return {
    mentors: open.filter(({ menteeId }) => menteeId === id).length >= limits.mentors,
    mentees:
      open.filter(({ mentorId }) => mentorId === id).length >= Math.min(menteeLimit ?? limits.mentees, limits.mentees),
  };
}
