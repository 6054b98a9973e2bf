/*
 * Checks and writes programs for the create and update routes. Both go through written, which
 * turns the parsed body into the stored fields and refuses dates in the wrong order before
 * anything is changed.
 */
import { randomUUID } from 'node:crypto';
import { endPairs, type MentoringProgram, programOf, programs } from '../../community/mentoring/programs.ts';
import { knownPeople } from '../../community/people.ts';
import { isOver } from '../../community/time.ts';
import { Failure } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { date, list, number, oneOf, optional, record, text, words } from '../../server/shape.ts';
import { featureSettings } from '../platform-settings/platform.ts';

/**
 * Limits travel as text; one that is left out is stored as null, which means no limit.
 */
const limit = optional(oneOf('1', '2', '3', '4', '5'));

export const programForSave = record({
  id: text(36),
  name: words(255),
  startDate: optional(date),
  endDate: optional(date),
  ownerUserIds: list(number),
  settings: record({ mentorLimit: limit, menteeLimit: limit }),
});

type ProgramCall = Call<ReturnType<typeof programForSave>>;

export function createProgram(call: ProgramCall): MentoringProgram {
  const { maxAllowedMentoringPrograms: quota } = featureSettings;
  // A quota of 0 or null means no quota. With a quota of 3, the third program still goes in and
  // the fourth is refused.
  if (quota && programs.length >= quota) {
    throw new Failure(400, 'The platform has as many programmes as it may have.');
  }
  // The id in the body is ignored for a new program. If written throws, the list has not been
  // touched yet.
  const program = { id: randomUUID(), participantIds: [], ...written(call) };
  programs.unshift(program);
  return program;
}

/** With a program its pairs come to their end. */
export function updateProgram(call: ProgramCall): MentoringProgram {
  const program = programOf({ me: call.me, params: { id: call.body.id } });
  // Changes the stored object in place; written leaves out id and participantIds, so both survive
  // an update.
  Object.assign(program, written(call));
  // The first ten characters of the ISO text are the day without its time. This has to follow the
  // assignment, as it judges the new end.
  if (program.endDate && isOver(program.endDate.slice(0, 10))) {
    endPairs(program);
  }
  return program;
}

function written({ body, me }: ProgramCall): Omit<MentoringProgram, 'id' | 'participantIds'> {
  const { name, startDate = null, endDate = null, ownerUserIds, settings } = body;
  // Checked only when both dates are given; equal dates pass.
  if (startDate && endDate && Date.parse(startDate) > Date.parse(endDate)) {
    throw new Failure(400, 'The programme ends before it starts.');
  }
  return {
    name,
    startDate,
    endDate,
    // Whoever is no administrator would lose sight of a program that others own.
    ownerIds: knownPeople(me.isSchoolAdmin ? ownerUserIds : [me.id, ...ownerUserIds]),
    settings: { mentorLimit: settings.mentorLimit ?? null, menteeLimit: settings.menteeLimit ?? null },
  };
}
