/*
 * Works out the figures of the jobs board from the jobs themselves and from the usage events left
 * by looking at the board, opening a job and applying. sentByEmail and leftForSite settle what an
 * application is; the funnel, the chart and the table share them and so agree. jobsPosted and
 * companiesWithJobs also accept a narrower list of jobs, such as those of one group.
 */
import type { JobAnalysisRow, JobsFunnel, JobsOverview } from '../../../../src/analytics/jobs/job-figures.ts';
import type { ChartSeries, NamedValue } from '../../../../src/analytics/model/figures.ts';
import { ArchiveType } from '../../../../src/jobs/archive-type.ts';
import { fullName, personById } from '../../../community/people.ts';
import { ago, dayText } from '../../../community/time.ts';
import { type UsageEvent, usageBetween } from '../../../community/usage-events.ts';
import { companyById } from '../../companies/companies.ts';
import { archiveOf, type CommunityJob, jobs } from '../../jobs/jobs.ts';
import { isWithin, overTime, type Period, shareOf } from '../over-time.ts';

/** An application goes out by e-mail, or the member leaves for the employer's own site. */
const sentByEmail = (period: Period): UsageEvent[] => usageBetween(period, 'job_apply_send');
/**
 * A click to apply counts only with the type 'external'; the others are passed over.
 */
const leftForSite = (period: Period): UsageEvent[] =>
  usageBetween(period, 'job_apply_click').filter(({ type }) => type === 'external');

const once = ({ day }: UsageEvent): { day: string; value: number } => ({ day, value: 1 });
const isActive = (job: CommunityJob): boolean => archiveOf(job) === ArchiveType.Active;

/**
 * Takes no period: the jobs are those active now, and the views run from 30 days ago up to today.
 */
export const jobsOverview = (): JobsOverview => ({
  numberOfJobs: jobs.filter(isActive).length,
  jobsFeedViews: usageBetween({ from: dayText(ago(30)), to: dayText(new Date()) }, 'job_main_view').length,
});

export function jobsFunnel(period: Period): JobsFunnel {
  const jobsFeedViews = usageBetween(period, 'job_main_view').length;
  const jobsClicks = usageBetween(period, 'job_post_view').length;
  const jobsApplies = sentByEmail(period).length + leftForSite(period).length;
  // Each share is of the step before, not of the first one. With 200 views, 50 clicks and 5
  // applications, the clicks are 25 percent and the applications 10, not 2.5.
  return {
    jobsFeedViews,
    jobsClicks,
    jobsApplies,
    jobsClicksPercentage: shareOf(jobsClicks, jobsFeedViews),
    jobsAppliesPercentage: shareOf(jobsApplies, jobsClicks),
  };
}

export const jobApplications = (period: Period): ChartSeries[] => [
  { name: 'By e-mail', series: overTime(period, sentByEmail(period).map(once)) },
  { name: 'On the employer’s site', series: overTime(period, leftForSite(period).map(once)) },
];

/**
 * JavaScript reads a plain date such as 2025-03-01 as midnight UTC. Formatting in a time zone west
 * of that would show 28 February, hence the fixed zone.
 */
const date = new Intl.DateTimeFormat('en-GB', { dateStyle: 'medium', timeZone: 'UTC' });

/** Every job that stood on a board in the period, the newest first. */
export function jobAnalysis(period: Period): JobAnalysisRow[] {
  // Fetched once for all jobs; each row then picks its own events by target.
  const [emails, clicks] = [sentByEmail(period), leftForSite(period)];
  // filter makes a new list, so sorting does not reorder the shared jobs. A job that was posted
  // before the period and ended within it is included, as an overlap is enough.
  return jobs
    .filter(({ postDate, endDate }) => postDate <= period.to && endDate >= period.from)
    .sort((a, b) => b.postDate.localeCompare(a.postDate))
    .map((job) => ({
      title: job.title,
      companyName: companyById(job.companyId)?.name ?? '',
      formattedPostDate: date.format(new Date(job.postDate)),
      formattedEndDate: date.format(new Date(job.endDate)),
      location: job.location?.formattedAddress ?? 'Remote',
      publisherId: job.authorId,
      publisherName: fullName(personById(job.authorId)),
      emailApplicationsSent: emails.filter(({ target }) => target === job.id).length,
      externalApplicationsSent: clicks.filter(({ target }) => target === job.id).length,
      isActive: isActive(job),
    }));
}

/**
 * Each job is one entry of value 1 on the day it was posted; its end plays no part.
 */
export const jobsPosted = (period: Period, among: readonly CommunityJob[] = jobs): ChartSeries[] => [
  {
    name: 'Jobs',
    series: overTime(
      period,
      among.map(({ postDate }) => ({ day: postDate, value: 1 })),
    ),
  },
];

/** Those that posted the most jobs. */
export function companiesWithJobs(period: Period, among: readonly CommunityJob[] = jobs): NamedValue[] {
  // Only the posting day matters: a job posted earlier and still open does not count here, though
  // jobAnalysis lists it.
  const posted = among.filter(({ postDate }) => isWithin(period, postDate));
  // Grouping turns each companyId into a text key, so it has to become a number again for the
  // lookup. A company that is not found keeps its count under an empty name.
  return Object.entries(Object.groupBy(posted, ({ companyId }) => companyId))
    .map(([id, list]) => ({ name: companyById(Number(id))?.name ?? '', value: list?.length ?? 0 }))
    .sort((a, b) => b.value - a.value)
    .slice(0, 10);
}
