import type { CompanyDetails } from '../../core/companies/company-details';
import { writtenDay } from '../../core/dates/calendar-day';
import type { PlatformLocation } from '../../core/google/platform-location';
import type { CroppedImageData } from '../../shared/files/cropped-image';
import type { Job, JobGroup } from './job';

/** A company that the platform does not know yet. */
interface NewCompany {
  name: string;
  address: string | null;
  categoryFieldItemId: number | '';
  websiteUrl: string | null;
  createDate: string;
}

/** A job as the back end takes it. Records by id have their ids as keys; their values say nothing. */
export interface JobDto {
  id?: number;
  title: string;
  description: string;
  applyViaEmail?: string;
  additionalEmail?: string | null;
  applyViaSite?: string;
  postDate: string;
  endDate: string;
  recruiterJobNumber: string | null;
  companyWebsite: string;
  location: PlatformLocation | null;
  descriptionFileName: string | null;
  descriptionFilePath: string | null;
  companyLogoBase64Data: CroppedImageData | null;
  company: CompanyDetails | NewCompany;
  isPublic: boolean;
  baseGroups: JobGroup[] | null;
  CategoryFieldItems: Record<number, ''>;
  jobTypes: Record<number, ''>;
  userTypesAllowed: Record<number, 0>;
}

/** What the form holds. */
export interface JobValue {
  company: string;
  /** The employer, where the platform knows it. */
  knownCompany: CompanyDetails | null;
  logo: CroppedImageData | null;
  title: string;
  location: PlatformLocation | null;
  jobTypes: readonly number[];
  recruiterJobNumber: string;
  jobFunctions: readonly number[];
  industry: number | null;
  companyWebsite: string;
  description: string;
  /** A PDF that was chosen here. */
  file: File | null;
  /** The stored one; null once it was removed. */
  descriptionFileName: string | null;
  descriptionFilePath: string | null;
  postDate: Date;
  endDate: Date;
  applyMethod: 'email' | 'website';
  applyViaEmail: string;
  additionalEmail: string;
  applyViaSite: string;
}

/** What goes with it. */
export interface JobContext {
  /** The job that is being changed. */
  job: Job | null;
  /** The group in which a new one is posted. */
  groupId?: number;
  userTypeIds: readonly number[];
}

export function jobDtoOf(value: JobValue, { job, groupId, userTypeIds }: JobContext): JobDto {
  return {
    ...(job && { id: job.id }),
    title: value.title,
    description: value.description,
    ...(value.applyMethod === 'website'
      ? { applyViaSite: value.applyViaSite.trim() }
      : { applyViaEmail: value.applyViaEmail.trim(), additionalEmail: value.additionalEmail.trim() || null }),
    postDate: writtenDay(value.postDate),
    endDate: writtenDay(value.endDate),
    recruiterJobNumber: value.recruiterJobNumber || null,
    companyWebsite: value.companyWebsite,
    location: value.location,
    descriptionFileName: value.descriptionFileName,
    descriptionFilePath: value.descriptionFilePath,
    companyLogoBase64Data: value.logo,
    company: companyOf(value),
    ...(job
      ? { isPublic: job.isPublic, baseGroups: (job.baseGroups ?? []).map(({ id, name }) => ({ id, name })) }
      : { isPublic: !groupId, baseGroups: groupId ? [{ id: groupId, name: String(groupId) }] : null }),
    CategoryFieldItems: byId([...value.jobFunctions, ...(value.industry ? [value.industry] : [])], ''),
    jobTypes: byId(value.jobTypes, ''),
    userTypesAllowed: byId(job ? Object.keys(job.userTypesAllowed).map(Number) : userTypeIds, 0),
  };
}

/** A known company keeps what it has, and gets from the form what it lacks. */
function companyOf(value: JobValue): JobDto['company'] {
  const known = value.knownCompany;
  const address = value.location?.formattedAddress ?? null;
  const websiteUrl = value.companyWebsite.trim();
  return known
    ? {
        ...known,
        categoryFieldItemId: known.categoryFieldItemId || (value.industry ?? undefined),
        address: address && (known.address || address),
        websiteUrl: known.websiteUrl || websiteUrl,
      }
    : {
        name: value.company.trim(),
        address,
        categoryFieldItemId: value.industry ?? '',
        websiteUrl: websiteUrl || null,
        createDate: new Date().toISOString(),
      };
}

const byId = <T>(ids: readonly number[], value: T): Record<number, T> =>
  Object.fromEntries(ids.map((id) => [id, value]));
