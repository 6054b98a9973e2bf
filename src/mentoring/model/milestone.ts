/** From when a time span counts: the start of the relationship, or the milestone that it belongs to. */
export enum ScheduleTimeSpanRelationType {
  AfterInitial = 0,
  FromCurrentInstance = 1,
}

export enum TaskStatusType {
  Active = 0,
  Completed = 1,
  Incomplete = 2,
}

export interface MilestoneTimeSpan {
  /** Such as "P3W" for three weeks; "P0D" is the day itself. */
  timeSpan: string;
  scheduleTimeSpanRelationType: ScheduleTimeSpanRelationType;
}

/** One of the two is set. */
export interface MilestoneDueDate {
  absoluteDueDate?: string | null;
  relativeDueDate?: MilestoneTimeSpan | null;
}

export interface MilestoneTexts {
  title: string;
  /** Markup. */
  description: string;
}

interface MilestoneBase {
  /** A GUID, the empty one for a milestone that is not stored yet. */
  id: string;
  dueDate: MilestoneDueDate | null;
  /** When members hear of it; never without a span. */
  notifyDate: MilestoneTimeSpan | null;
  /** Bits of `MentoringRoleEnum`. */
  assignTo: number;
}

/** Something that the pairs of a program should have done by then, in the member's language. */
export interface Milestone extends MilestoneBase {
  translations: MilestoneTexts;
}

export interface MilestoneForSave extends MilestoneBase {
  translationsPerLanguageId: Record<number, MilestoneTexts>;
}

/** A milestone within one relationship. */
export interface RelationshipMilestone extends Omit<Milestone, 'dueDate'> {
  dueDate?: MilestoneDueDate | null;
  status: TaskStatusType;
  dateCompleted: string | null;
}
