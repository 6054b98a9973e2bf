export interface JobsOverview {
  /** Those on the board today. */
  numberOfJobs: number;
  /** Visits of the board in the last 30 days. */
  jobsFeedViews: number;
}

/** From the board to an application; the shares are of the step before, in percent. */
export interface JobsFunnel {
  jobsFeedViews: number;
  jobsClicks: number;
  jobsApplies: number;
  jobsClicksPercentage: number;
  jobsAppliesPercentage: number;
}

export interface JobAnalysisRow {
  title: string;
  companyName: string;
  formattedPostDate: string;
  formattedEndDate: string;
  location: string;
  publisherId: number;
  publisherName: string;
  emailApplicationsSent: number;
  /** Clicks on the way to the employer's own site. */
  externalApplicationsSent: number;
  isActive: boolean;
}
