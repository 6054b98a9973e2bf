import type { MentoringUserBase } from './mentoring-user';

/** Keys of a program's settings: how many partners of each kind a participant may have. */
export enum MentoringProgramSettingKey {
  MentorLimit = 'mentorLimit',
  MenteeLimit = 'menteeLimit',
}

/** A count as text; nothing for no limit. */
export type ProgramSettings = Record<MentoringProgramSettingKey, string | null>;

interface ProgramBase {
  /** A GUID, the empty one for a program that is not stored yet. */
  id: string;
  name: string;
  startDate: string | null;
  endDate: string | null;
}

/** A mentoring program as its page and the board show it. */
export interface ProgramForView extends ProgramBase {
  ownerUsersBase: MentoringUserBase[];
  programAggregations: {
    mentoringAggregations: { mentorsCount: number; menteesCount: number };
    matchesCount: number;
  };
}

export interface ProgramForEdit extends ProgramBase {
  ownerUsersBase: MentoringUserBase[];
  settings?: ProgramSettings | null;
}

/** Dates as "YYYY-MM-DD". */
export interface ProgramForSave extends ProgramBase {
  ownerUserIds: number[];
  settings: ProgramSettings;
}
