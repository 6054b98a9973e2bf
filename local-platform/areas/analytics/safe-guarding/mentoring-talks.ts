/*
 * Fills the conversations of mentoring pairs with made-up messages and calls. For each
 * relationship that has started, it spreads a handful of moments over the time the pair had
 * together, then lets the two take turns. Everything goes through addMessage, so the results are
 * read like other messages.
 */
import { VideoCallStatus } from '../../../../src/calls/model/video-call-status.ts';
// Programs bring people together as well.
import '../../../community/mentoring/programs.ts';
import { relationships } from '../../../community/mentoring/relationships.ts';
import { namedPeople } from '../../../community/named-people.ts';
import { Random } from '../../../community/random.ts';
import { ago } from '../../../community/time.ts';
import { addMessage, findConversation } from '../../messages/conversations.ts';

const DAY = 86_400_000;
const MINUTE = 60_000;

const lines = [
  'Thank you for taking the time yesterday. I have written down what I want to ask next.',
  'Send me your CV, and I will tell you which half to leave out.',
  'The interview went well! They asked about the bridge, just as you said.',
  'Would Thursday at six suit you?',
  'I spoke to a colleague. She would like to hear from you.',
  'I am not sure whether I should take the offer. Can we talk?',
  'Take a week, and write two lists. Then call me.',
  'Here is the book that I meant. Start with the third chapter.',
];

/**
 * What mentors and mentees have written to each other, and when they called, before anybody signs in. Those whom
 * everybody knows write for themselves.
 */
export function writeMentoringTalks(): void {
  // Relies on the named people having the lowest ids, counted from 1.
  const isKnown = (id: number): boolean => id <= namedPeople.length;
  let nextCall = 10_000;
  for (const { mentorId, menteeId, started, ended } of relationships) {
    // An existing conversation is left alone. A pair with two relationships is therefore filled
    // only for the first.
    if (!started || isKnown(mentorId) || isKnown(menteeId) || findConversation(mentorId, menteeId)) {
      continue;
    }
    // Seeded with both ids, so each pair has its own sequence, which does not depend on the pairs
    // before it.
    const random = new Random(`talk ${mentorId} ${menteeId}`);
    // Both are whole days before now, so the earlier date is the larger number. Started 40 days
    // ago and ended 10 days ago gives 40 and 10, which is why last is the lower limit below.
    const [first, last] = [started, ended ?? new Date()].map((date) => Math.floor((Date.now() - date.getTime()) / DAY));
    const times = Array.from({ length: random.between(3, 9) }, () =>
      ago(random.between(last!, first!), random.between(8, 20), random.between(0, 59)),
    ).sort((a, b) => a.getTime() - b.getTime());
    times.forEach((date, index) => {
      // The mentee writes first and the mentor answers. The times were sorted beforehand, so the
      // turns follow each other in time.
      const [from, to] = index % 2 ? [mentorId, menteeId] : [menteeId, mentorId];
      const time = date.toISOString();
      if (random.chance(0.3)) {
        const id = nextCall++;
        // The end of the call, 4 to 55 minutes after it began; it hides the end of the
        // relationship inside this block.
        const ended = new Date(date.getTime() + random.between(4, 55) * MINUTE).toISOString();
        addMessage(from, to, { time, ended, call: { id: `call-${id}`, entityId: id, status: VideoCallStatus.Ended } });
      } else {
        addMessage(from, to, { time, text: random.pick(lines) });
      }
    });
    // These talks are in the past, so neither side should find them unread.
    findConversation(mentorId, menteeId)?.unreadBy.clear();
  }
}
