/*
 * Turns chosen pairs into relationships or suggestions, at once or after a delay. couplesOf checks
 * pairs that came from a client; start and suggest take couples as given and check nothing
 * themselves, so such pairs have to pass through couplesOf first. runInBackground puts off a match
 * and keeps its timer in a map by program id, which isRunning reads and stop clears.
 */
import type { MentoringMatch } from '../../../src/mentoring/matching/model/auto-match.ts';
import type { MatchMailTranslations } from '../../../src/mentoring/matching/model/match-mail.ts';
import { ZnMentoringMatchMemberTypeEnum as Member } from '../../../src/mentoring/model/match-member-type.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import type { MentoringProgram } from '../../community/mentoring/programs.ts';
import { addRelationship } from '../../community/mentoring/relationships.ts';
import { fullName, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { Failure } from '../../server/answers.ts';
import { mailTo } from './mail-texts.ts';
import { areTogether } from './sides.ts';

export interface Couple {
  mentor: Person;
  mentee: Person;
}

/** Pairs that the program's people chose. All of them have to be possible. */
export function couplesOf(program: MentoringProgram, matches: readonly MentoringMatch[]): Couple[] {
  // The first impossible pair throws and no couples are returned, so a caller that waits for the
  // result never begins with half of them.
  return matches.map(({ mentorId, menteeId }) => {
    const [mentor, mentee] = [personById(mentorId), personById(menteeId)];
    const stranger = [mentor, mentee].find(({ id }) => !program.participantIds.includes(id));
    if (stranger) {
      throw new Failure(400, `${fullName(stranger)} does not take part in this programme any more.`);
    }
    // Also catches somebody who is paired with themselves, which is why the two are compared
    // before areTogether is asked.
    if (mentor === mentee || areTogether(mentor, mentee)) {
      throw new Failure(400, `${fullName(mentor)} and ${fullName(mentee)} have found each other already.`);
    }
    return { mentor, mentee };
  });
}

export function start(
  program: MentoringProgram,
  couples: readonly Couple[],
  texts: readonly MatchMailTranslations[],
): void {
  for (const { mentor, mentee } of couples) {
    // The relationship is in place before the mails go out, so whoever follows the link in the
    // mail finds it there.
    addRelationship(mentor, mentee, {
      status: RequestStatus.Current,
      programId: program.id,
      started: new Date(),
    });
    suggest({ mentor, mentee }, Member.Both, texts);
  }
}

export function suggest({ mentor, mentee }: Couple, recipients: Member, texts: readonly MatchMailTranslations[]): void {
  // Both matches on each turn and gives two mails; Mentor or Mentee matches once and gives one.
  for (const side of [Member.Mentor, Member.Mentee] as const) {
    if (recipients === Member.Both || recipients === side) {
      mailTo(side, mentor, mentee, texts);
    }
  }
}

/** Milliseconds that a match of many people takes. */
const DURATION = 12_000;

const running = new Map<string, NodeJS.Timeout>();

export const isRunning = ({ id }: MentoringProgram): boolean => running.has(id);

/**
 * Does no harm when nothing is running: clearTimeout ignores undefined, and delete ignores a
 * missing key.
 */
export function stop({ id }: MentoringProgram): void {
  clearTimeout(running.get(id));
  running.delete(id);
}

/** One match at a time; it can be stopped until it is done. */
export function runInBackground(program: MentoringProgram, match: () => void): void {
  if (isRunning(program)) {
    throw new Failure(400, 'People of this programme are being matched already.');
  }
  const timer = setTimeout(() => {
    // Comes before the match, so a match that throws does not leave the program marked as running
    // and block the next one.
    running.delete(program.id);
    match();
  }, DURATION);
  running.set(program.id, timer);
}
