import type { ChartSeries, NamedValue } from '../../model/figures';

export interface MilestonesOverview {
  totalCompleted: number;
}

/** When a milestone was completed, and how often in all. */
export interface MilestoneByDate extends ChartSeries {
  value: number;
}

/** A milestone that pairs still have before them. */
export interface PendingMilestone extends NamedValue {
  /** Says more than the number. */
  label: string;
}

/** A milestone that was left open when pairs ended, beside those who had completed it. */
export interface IncompleteMilestone extends ChartSeries {
  label: string;
}
