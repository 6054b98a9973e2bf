import type { CompanyDetails } from '../../core/companies/company-details';
import type { PlatformLocation } from '../../core/google/platform-location';

/** A job as the back end serves it. */
export interface Job {
  id: number;
  title: string;
  /** Markup. */
  description: string;
  /** Of the attached PDF, without its ending. */
  descriptionFileName: string | null;
  descriptionFilePath: string | null;
  company: CompanyDetails;
  location: PlatformLocation | null;
  /** First and last day on the boards: read them with `dayOf`. */
  postDate: string;
  endDate: string;
  /** With an address here people apply there, else by e-mail. */
  applyViaSite: string | null;
  applyViaEmail: string | null;
  additionalEmail: string | null;
  recruiterJobNumber: string | null;
  /** Names by id. */
  jobTypes: Record<number, string>;
  /** Names of its job functions and its industry, by id. */
  categoryFieldItems: Record<number, string>;
  /** Whom it is for; only the ids count. */
  userTypesAllowed: Record<number, unknown>;
  /** It stands on the platform's own board. */
  isPublic: boolean;
  /** On whose boards it stands too. */
  baseGroups: JobGroup[];
  createUserID: number;
}

/** Completes what the back end sends: texts and lists may be missing there. */
export const toJob = (job: Job): Job => ({
  ...job,
  description: job.description ?? '',
  jobTypes: job.jobTypes ?? {},
  categoryFieldItems: job.categoryFieldItems ?? {},
  userTypesAllowed: job.userTypesAllowed ?? {},
  baseGroups: job.baseGroups ?? [],
});

export interface JobGroup {
  id: number;
  name: string;
}

/** Whether deleting it here leaves it somewhere else. */
export const hasMultipleLocations = ({ isPublic, baseGroups }: Job): boolean => baseGroups.length > (isPublic ? 0 : 1);
