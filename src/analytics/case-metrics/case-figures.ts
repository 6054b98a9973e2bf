import type { ReportRange } from '../report/report-range';

export interface CaseMetricFilters extends ReportRange {
  /** Ids of user types. */
  affiliations: number[];
}

/** How many actions of members belong to each category. */
export interface CaseMetricsOverview {
  communications: number;
  volunteer: number;
  experiential: number;
}
