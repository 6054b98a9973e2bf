/*
 * Keeps the milestones of programs and the record of which pair has done which, both in memory. A
 * milestone belongs to a program and is stored once; what a pair sees is worked out on request
 * from the pair's program, its start and its completions. The invented completions are drawn from
 * the first milestones while the module loads, so the order of the declarations matters. Nothing
 * is stored about being late: the status is derived from the due day and today.
 */
import { randomUUID } from 'node:crypto';
import { MentoringRoleEnum } from '../../../src/mentoring/model/mentoring-role.ts';
import {
  type Milestone,
  type MilestoneForSave,
  type MilestoneTimeSpan,
  ScheduleTimeSpanRelationType,
  TaskStatusType,
} from '../../../src/mentoring/model/milestone.ts';
import { pairsOf, programs } from '../../community/mentoring/programs.ts';
import { type Relationship, relationships } from '../../community/mentoring/relationships.ts';
import { Random } from '../../community/random.ts';
import { inDays, wallClock } from '../../community/time.ts';
import { Failure } from '../../server/answers.ts';
import { found } from '../../server/records.ts';
import { ENGLISH, FRENCH } from '../platform-settings/languages.ts';

export interface StoredMilestone extends MilestoneForSave {
  programId: string;
}

/**
 * The roles are separate bits, so a test with & finds a shared milestone for either side.
 */
const BOTH = MentoringRoleEnum.Mentor + MentoringRoleEnum.Mentee;

const span = (timeSpan: string, scheduleTimeSpanRelationType: ScheduleTimeSpanRelationType): MilestoneTimeSpan => ({
  timeSpan,
  scheduleTimeSpanRelationType,
});
/**
 * A due date has either a relative or an absolute part; the other is null.
 */
const afterStart = (timeSpan: string) => ({
  relativeDueDate: span(timeSpan, ScheduleTimeSpanRelationType.AfterInitial),
  absoluteDueDate: null,
});
const onTheDay = span('P0D', ScheduleTimeSpanRelationType.FromCurrentInstance);

/** A day has no zone: its text is that of midnight on anybody's clock. */
const dayOf = (date: Date): string => `${wallClock(date).slice(0, 10)}T00:00:00`;

/**
 * The position in this list counts for the invented completions: later entries take longer and are
 * done less often. The absolute date below is reckoned from the day on which the module loads.
 */
export const milestones: StoredMilestone[] = [
  {
    id: 'b6f0c1d2-3a4e-4f5b-8c6d-7e8f9a0b1c01',
    programId: programs[0]!.id,
    assignTo: BOTH,
    dueDate: afterStart('P1W'),
    notifyDate: onTheDay,
    translationsPerLanguageId: {
      [ENGLISH]: {
        title: 'Meet and agree on three goals',
        description: '<p>Write them down. One of them may be silly.</p>',
      },
      [FRENCH]: {
        title: 'Se rencontrer et choisir trois buts',
        description: '<p>Notez-les. L’un d’eux peut être farfelu.</p>',
      },
    },
  },
  {
    id: 'b6f0c1d2-3a4e-4f5b-8c6d-7e8f9a0b1c02',
    programId: programs[0]!.id,
    assignTo: MentoringRoleEnum.Mentee,
    dueDate: afterStart('P1M'),
    notifyDate: null,
    translationsPerLanguageId: {
      [ENGLISH]: {
        title: 'Shadow a team meeting',
        description: '<p>Sit at the back and note who speaks first.</p>',
      },
    },
  },
  {
    id: 'b6f0c1d2-3a4e-4f5b-8c6d-7e8f9a0b1c03',
    programId: programs[0]!.id,
    assignTo: BOTH,
    dueDate: { relativeDueDate: null, absoluteDueDate: dayOf(inDays(45)) },
    notifyDate: onTheDay,
    translationsPerLanguageId: {
      [ENGLISH]: {
        title: 'Lead one meeting, then talk it through',
        description: '<p>Half an hour is enough. Ask each other what went well before you ask what did not.</p>',
      },
    },
  },
  {
    id: 'b6f0c1d2-3a4e-4f5b-8c6d-7e8f9a0b1c04',
    programId: programs[0]!.id,
    assignTo: BOTH,
    dueDate: afterStart('P3W'),
    notifyDate: null,
    translationsPerLanguageId: {
      [ENGLISH]: {
        title: 'Visit each other at work',
        description: '<p>Take the long way round, and meet the people whom your partner talks about.</p>',
      },
    },
  },
];

/** A milestone that a pair has done. */
export interface Completion {
  /**
   * Together with pairId this identifies the entry, as complete adds none where one exists.
   */
  milestoneId: string;
  pairId: number;
  /** Who of the two said so. */
  personId: number;
  date: Date;
}

/**
 * Has to stand below milestones, which it reads at once. The function itself may follow, since
 * function declarations are hoisted.
 */
export const completions: Completion[] = inventCompletions();

/** Pairs do less and less of what they set out to do. */
function inventCompletions(): Completion[] {
  return pairsOf(programs[0]!).flatMap((pair) => {
    // A Random of its own for each pair keeps its draws apart from how many the other pairs have
    // used.
    const random = new Random(`milestones ${pair.id}`);
    return milestones.flatMap(({ id: milestoneId, assignTo }, index) => {
      // The first milestone is done 3 to 9 days after the start, the fourth 24 to 45 days after
      // it. The factor is the number of milliseconds in a day.
      const date = new Date(pair.started!.getTime() + random.between(3 + 7 * index, 9 + 12 * index) * 86_400_000);
      // A milestone for the mentee alone is ticked off by the mentee; for a shared one the mentee
      // does it six times out of ten.
      const isByMentee = !(assignTo & MentoringRoleEnum.Mentor) || random.chance(0.6);
      // The chances for the four are 0.9, 0.7, 0.5 and 0.3. A day after the end of the pair, or
      // still to come, does not count as done.
      const isDone = random.chance(0.9 - 0.2 * index) && date < (pair.ended ?? new Date());
      return isDone
        ? [{ milestoneId, pairId: pair.id, personId: isByMentee ? pair.menteeId : pair.mentorId, date }]
        : [];
    });
  });
}

/**
 * Undefined means that the pair has not done it yet.
 */
export const completionOf = (milestoneId: string, pair: Relationship): Completion | undefined =>
  completions.find((entry) => entry.milestoneId === milestoneId && entry.pairId === pair.id);

export const milestonesOf = (programId: string): StoredMilestone[] =>
  milestones.filter((milestone) => milestone.programId === programId);

/**
 * Searches within the program, so the id of another program's milestone is answered as if it were
 * gone.
 */
export function milestoneById(programId: string, id: string): StoredMilestone {
  const milestone = milestonesOf(programId).find((entry) => entry.id === id);
  if (!milestone) {
    throw new Failure(404, 'This milestone does not exist any more.');
  }
  return milestone;
}

/** Takes over what somebody wrote. A fixed day comes as the words that a browser has for it. */
export function saveMilestone(programId: string, body: MilestoneForSave, id: string = randomUUID()): StoredMilestone {
  // The English title is required because told falls back on it for the other languages.
  if (!body.translationsPerLanguageId[ENGLISH]?.title.trim()) {
    throw new Failure(400, 'A milestone needs a title.');
  }
  const day = body.dueDate?.absoluteDueDate;
  // The id and program from the arguments come after the body and win over what it carries. Adding
  // UTC to the day keeps the server's own time zone out of the parsing. Other due dates are taken
  // over as they are.
  const milestone = {
    ...body,
    id,
    programId,
    dueDate: day ? { relativeDueDate: null, absoluteDueDate: dayOf(new Date(`${day} UTC`)) } : body.dueDate,
  };
  const index = milestones.findIndex((entry) => entry.id === id);
  // A known id replaces its entry in place. An unknown or new one gives -1, and the milestone goes
  // to the end.
  milestones.splice(index < 0 ? milestones.length : index, 1, milestone);
  return milestone;
}

/** In one language, or else in English. */
export function told(milestone: StoredMilestone, languageId: number): Milestone {
  const { id, assignTo, dueDate, notifyDate, translationsPerLanguageId: texts } = milestone;
  const own = texts[languageId];
  // A translation without a title counts as missing, and then title and description both come from
  // English, so that the two do not mix.
  return { id, assignTo, dueDate, notifyDate, translations: own?.title ? own : texts[ENGLISH]! };
}

/** The milestones of a pair follow from its program; each side sees its own. */
export function milestonesOfPair(pair: Relationship, roles: number, languageId: number): object[] {
  // A pair without a program looks for an empty id and gets an empty list.
  return milestonesOf(pair.programId ?? '')
    .filter(({ assignTo }) => (assignTo & roles) > 0)
    .map((milestone) => {
      const { id, assignTo, notifyDate, translations } = told(milestone, languageId);
      const due = dueDayOf(milestone, pair);
      const completed = completionOf(milestone.id, pair)?.date ?? null;
      // Compares year, month and day as text. Something due on the 5th is still active that whole
      // day and incomplete from the 6th.
      const isOver = due !== null && due.slice(0, 10) < wallClock(new Date()).slice(0, 10);
      // Completion goes before lateness, so a milestone that was done after its day still shows as
      // completed.
      return {
        id,
        assignTo,
        notifyDate,
        translations,
        absoluteDueDate: due,
        dateCompleted: completed,
        status: completed ? TaskStatusType.Completed : isOver ? TaskStatusType.Incomplete : TaskStatusType.Active,
      };
    });
}

/**
 * Asking twice for the same state changes nothing: the first completion keeps its date and person.
 * Taking it back removes the entry, whichever of the two had made it. A milestone outside the
 * pair's program ends in the 404 of milestoneById.
 */
export function complete(pair: Relationship, milestoneId: string, isCompleted: boolean, personId: number): void {
  const { id } = milestoneById(pair.programId ?? '', milestoneId);
  const known = completionOf(id, pair);
  if (isCompleted && !known) {
    completions.push({ milestoneId: id, pairId: pair.id, personId, date: new Date() });
  } else if (!isCompleted && known) {
    completions.splice(completions.indexOf(known), 1);
  }
}

export const pairById = (id: number): Relationship => found(relationships, id);

/** When a pair should have done it. */
export function dueDayOf({ dueDate }: StoredMilestone, { started, created }: Relationship): string | null {
  // P3W gives the count 3 and the unit W. Text that does not fit, or no relative date, leaves the
  // unit undefined; then the absolute date is used, or null if there is none.
  const [, count = 0, unit] = /^P(\d+)([DWM])$/.exec(dueDate?.relativeDueDate?.timeSpan ?? '') ?? [];
  if (!unit) {
    return dueDate?.absoluteDueDate ?? null;
  }
  // A copy, because the setters below would otherwise move the start of the pair itself. A pair
  // that has not started counts from its creation.
  const day = new Date(started ?? created);
  if (unit === 'M') {
    // A day that the target month lacks runs into the next: one month after 31 January ends up in
    // early March.
    day.setUTCMonth(day.getUTCMonth() + Number(count));
  } else {
    // Three weeks add 21 days, and setUTCDate carries them over the end of a month by itself.
    day.setUTCDate(day.getUTCDate() + Number(count) * (unit === 'W' ? 7 : 1));
  }
  return dayOf(day);
}
