import { ArchiveType } from '../../../src/jobs/archive-type.ts';
import type { JobSearchRequest } from '../../../src/jobs/model/job-search.ts';
import { everywhere, groupById, isAdminOf } from '../../community/groups.ts';
import { fullName } from '../../community/people.ts';
import { groupOf, mustOwn } from '../../community/rights.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { kindOf, list, number, optional, record, text, type Shape } from '../../server/shape.ts';
import { storeFile } from '../../server/uploads.ts';
import { companyById } from '../companies/companies.ts';
import { deleteJob, fits, isFor, jobs, jobsOf } from './jobs.ts';
import { jobCard, jobRecord } from './records.ts';
import { texts } from './texts.ts';
import { jobForPost, saveJob } from './write-job.ts';

/** What the community's employers are looking for, and who applies. */
export default {
  texts,
  routes({ get, post, put, delete: remove, open, may }) {
    get('/jobs/widget', ({ me, languageId }) => {
      const own = jobsOf().filter((job) => isFor(me, job));
      return { totalCount: own.length, items: own.slice(0, 3).map((job) => jobCard(job, languageId)) };
    });
    get('/widgets/suggested-jobs', ({ me, languageId }) =>
      jobsOf()
        .filter((job) => isFor(me, job))
        .slice(2, 8)
        .map((job) => jobCard(job, languageId)),
    );
    open.get('/jobs/public-preview', () =>
      jobsOf()
        .slice(0, 3)
        .map(({ title, description, companyId }) => ({ title, description, company: companyById(companyId) })),
    );

    post(everywhere('/jobs/search'), search, (call) => {
      const { me, body, languageId } = call;
      const groupId = groupOf(call);
      // Jobs that are over or still to come are for administrators.
      const isAdmin = groupId ? isAdminOf(groupById(groupId), me) : me.isSchoolAdmin;
      const matching = jobsOf(groupId, isAdmin ? body.jobArchiveType : ArchiveType.Active).filter(
        (job) => isFor(me, job) && fits(job, body),
      );
      const { offsetRowsToSkip: start, maxRowsToFetch: size } = body;
      return {
        data: matching.slice(start, start + size).map((job) => jobRecord(job, languageId)),
        totalCount: matching.length,
      };
    });
    post(everywhere('/jobs/apply'), application, apply);
    get(everywhere('/jobs/:id'), (call) => {
      const job = jobs.find(({ id }) => id === call.id());
      const isHere = job && isFor(call.me, job) && (!groupOf(call) || job.groupIds.includes(groupOf(call)));
      return isHere ? jobRecord(job, call.languageId) : null;
    });
    may('CreateJobs').post(everywhere('/jobs'), jobForPost, saveJob);
    // Who may not post new jobs can still change an own one.
    put(everywhere('/jobs/:id'), jobForPost, saveJob);
    remove(everywhere('/jobs'), (call) => {
      const job = found(jobs, Number(call.query['jobId']));
      mustOwn(call.me, job);
      deleteJob(job, call.query['isDeleteAllGroups'] === 'true', groupOf(call));
      return true;
    });
  },
} satisfies Feature;

const search = record({
  offsetRowsToSkip: number,
  maxRowsToFetch: number,
  companyName: text(255),
  jobTitle: text(255),
  freeText: text(100),
  jobTypes: list(number),
  jobFunctions: list(number),
  industries: list(number),
  jobArchiveType: kindOf<ArchiveType>(ArchiveType),
}) as unknown as Shape<JobSearchRequest>;

const application = record({ JobId: number, Text: optional(text(300)) });

/** Sends the letter and the files to the addresses that the job names. */
function apply({ me, body, files }: Call<{ JobId: number; Text?: string | null }>): boolean {
  const job = found(jobs, body.JobId);
  if (!isFor(me, job)) {
    throw new Failure(401, 'This job is for others.');
  }
  if (!body.Text && !files.length) {
    throw new Failure(400, 'Write a few words, or add a file.');
  }
  const attached = files.map((file) => `<li><a href="${storeFile(file)}">${file.name}</a></li>`).join('');
  const letter = (body.Text ?? '').replace(/&/g, '&amp;').replace(/</g, '&lt;');
  for (const address of [job.applyViaEmail, job.additionalEmail]) {
    if (address) {
      sendMail(address, `${fullName(me)} applies: ${job.title}`, `<p>${letter}</p><ul>${attached}</ul>`);
    }
  }
  return true;
}
