/*
 * Turns a stored job into the two shapes in which it is answered: the full record and the short
 * card of the feed. Both look up job type titles in the reader's language and the company by its
 * id, and both add a midnight time to dates kept as bare days. Nothing here changes the job.
 */
import type { SuggestedJob } from '../../../src/feed/widgets/model/suggested-job.ts';
import type { Job } from '../../../src/jobs/model/job.ts';
import { groupById } from '../../community/groups.ts';
import { titleOf } from '../category-fields/fields.ts';
import { companyById } from '../companies/companies.ts';
import { jobTypeTitles } from '../job-settings/job-types.ts';
import type { CommunityJob } from './jobs.ts';

/** How answers carry a job. */
export function jobRecord(job: CommunityJob, languageId: number): Job {
  const jobTypes = jobTypeTitles(languageId);
  return {
    id: job.id,
    title: job.title,
    description: job.description,
    descriptionFileName: job.fileName,
    descriptionFilePath: job.fileUrl,
    company: companyById(job.companyId)!,
    location: job.location,
    postDate: `${job.postDate}T00:00:00`,
    endDate: `${job.endDate}T00:00:00`,
    applyViaSite: job.applyViaSite,
    applyViaEmail: job.applyViaEmail,
    additionalEmail: job.additionalEmail,
    recruiterJobNumber: job.recruiterJobNumber,
    jobTypes: byId(job.typeIds, (id) => jobTypes[id] ?? ''),
    categoryFieldItems: byId(job.itemIds, (id) => titleOf(id, languageId)),
    userTypesAllowed: byId(job.userTypeIds, () => 0),
    isPublic: job.isPublic,
    baseGroups: job.groupIds.map((id) => ({ id, name: groupById(id).name })),
    createUserID: job.authorId,
  };
}

/** The short form in which the feed shows a job. */
export function jobCard(job: CommunityJob, languageId: number): SuggestedJob {
  const jobTypes = jobTypeTitles(languageId);
  // A missing type title becomes an empty text, but a company must exist: the destructuring throws
  // when the id leads nowhere.
  const { name, logoUrl } = companyById(job.companyId)!;
  return {
    id: job.id,
    title: job.title,
    companyName: name,
    formattedAddress: job.location?.formattedAddress ?? '',
    jobTypes: job.typeIds.map((id) => jobTypes[id] ?? ''),
    postDate: `${job.postDate}T00:00:00`,
    logoUrl,
  };
}

/**
 * The ids become keys, so duplicates collapse: [3, 3, 5] gives an object with the keys 3 and 5.
 * `idsIn` in write-job.ts reads such an object back into a list.
 */
const byId = <T>(ids: readonly number[], valueOf: (id: number) => T): Record<number, T> =>
  Object.fromEntries(ids.map((id) => [id, valueOf(id)]));
