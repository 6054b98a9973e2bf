/*
 * Checks a posted job and keeps it, whether it is new or a change to a known one. Rights come
 * first, then the rules that span two fields, and only then are the company and the PDF stored, so
 * a refused job leaves neither behind. The company is found or added on the way, because the job
 * itself holds just its id.
 */
import type { CompanyDetails } from '../../../src/core/companies/company-details.ts';
import type { JobDto } from '../../../src/jobs/model/job-dto.ts';
import { groupOf, mustBelongTo, mustOwn } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { date, flag, optional, record, text, whole, words, type Shape } from '../../server/shape.ts';
import { storeFile } from '../../server/uploads.ts';
import { addCompany, companies } from '../companies/companies.ts';
import { jobs, keepJob } from './jobs.ts';

/**
 * Each way to apply is optional by itself; that at least one is given concerns two fields and is
 * checked in `saveJob`.
 */
export const jobForPost = record({
  title: words(255),
  description: words(70_000),
  postDate: date,
  endDate: date,
  isPublic: flag,
  company: record({ name: words(255) }),
  applyViaEmail: optional(text(255)),
  applyViaSite: optional(text(255)),
  jobTypes: whole(),
  CategoryFieldItems: whole(),
  userTypesAllowed: whole(),
}) as unknown as Shape<JobDto>;

/** Posts a new job, or changes the one in the address, and answers its id. */
export function saveJob(call: Call<JobDto>): number {
  const { me, body, files, params } = call;
  const known = params['id'] ? found(jobs, call.id()) : null;
  // The group of the call and the groups in the body become one list without duplicates or zeros:
  // 0 from the call with 5 and 5 from the body gives [5].
  const groupIds = [...new Set([groupOf(call), ...(body.baseGroups ?? []).map(({ id }) => id)])].filter(Boolean);
  if (known) {
    mustOwn(me, known);
  }
  // Only groups that the job was not in yet are checked, so its owner can still edit it after
  // leaving one of the old groups. For a new job that means every group.
  mustBelongTo(
    me,
    groupIds.filter((id) => !known?.groupIds.includes(id)),
  );
  if (body.endDate < body.postDate) {
    throw new Failure(400, 'A job closes after it was posted.');
  }
  if (!body.applyViaEmail && !body.applyViaSite) {
    throw new Failure(400, 'People need an address to apply to.');
  }
  const pdf = files.find(({ field }) => field === 'descriptionFile');
  // Spreading null adds nothing, so a new job goes to `keepJob` without an id. A changed one keeps
  // its first author.
  return keepJob({
    ...(known && { id: known.id }),
    authorId: known?.authorId ?? me.id,
    title: body.title.trim(),
    description: body.description,
    companyId: companyOf(body),
    location: body.location,
    postDate: body.postDate.slice(0, 10),
    endDate: body.endDate.slice(0, 10),
    applyViaSite: body.applyViaSite || null,
    applyViaEmail: body.applyViaEmail || null,
    additionalEmail: body.additionalEmail ?? null,
    recruiterJobNumber: body.recruiterJobNumber || null,
    typeIds: idsIn(body.jobTypes),
    itemIds: idsIn(body.CategoryFieldItems),
    userTypeIds: idsIn(body.userTypesAllowed),
    isPublic: body.isPublic,
    groupIds,
    fileName: pdf ? pdf.name.replace(/\.pdf$/i, '') : body.descriptionFileName || null,
    fileUrl: pdf ? storeFile(pdf) : body.descriptionFilePath || null,
  });
}

/**
 * Only the keys count, whatever the values are: { 3: 'a', 7: '' } gives [3, 7].
 */
const idsIn = (record: object): number[] => Object.keys(record).map(Number);

/** A company that the platform knows gets what it lacked; a new one waits for approval. */
function companyOf({ company, companyLogoBase64Data: logo }: JobDto): number {
  const { id, name, address, websiteUrl, categoryFieldItemId } = company as Partial<CompanyDetails>;
  // An id decides alone when there is one; otherwise name and address must both be equal, so two
  // branches with the same name stay two companies.
  const known = companies.find((other) => (id ? other.id === id : other.name === name && other.address === address));
  // What a known company already has wins over what was sent, so posting a job fills gaps but
  // overwrites nothing. A logo is stored only for a new company.
  const details = {
    address: known?.address || address || '',
    websiteUrl: known?.websiteUrl || websiteUrl || '',
    categoryFieldItemId: known?.categoryFieldItemId || categoryFieldItemId || null,
    ...(logo &&
      !known && {
        logoUrl: storeFile({
          field: 'logo',
          name: logo.fileName,
          type: logo.mimeType,
          bytes: Buffer.from(logo.base64, 'base64'),
        }),
      }),
  };
  // A known company is changed in place, so its other jobs show the added details too.
  return (known ? Object.assign(known, details) : addCompany({ name: name!, isApproved: false, ...details })).id;
}
