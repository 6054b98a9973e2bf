import type { PlatformLocation } from '../../../src/core/google/platform-location.ts';
import { ArchiveType } from '../../../src/jobs/archive-type.ts';
import type { JobSearchRequest } from '../../../src/jobs/model/job-search.ts';
import { domainOf } from '../../community/domain.ts';
import type { Person } from '../../community/person.ts';
import { placeOf } from '../../community/places.ts';
import { mayRead } from '../../community/rights.ts';
import { matches } from '../../community/search.ts';
import { dayText, hasBegun, inDays, isOver } from '../../community/time.ts';
import { fieldIds, itemIdNamed } from '../category-fields/fields.ts';
import { drop, nextId } from '../../server/records.ts';
import { companies, companyById } from '../companies/companies.ts';
import { jobTypeTitles } from '../job-settings/job-types.ts';
import { ENGLISH } from '../platform-settings/languages.ts';
import { userTypes } from '../platform-settings/user-types.ts';
import { openings, specials, type Opening } from './openings.ts';

export interface CommunityJob {
  id: number;
  title: string;
  /** Markup. */
  description: string;
  companyId: number;
  location: PlatformLocation | null;
  /** First and last day on the boards, such as "2026-05-04". */
  postDate: string;
  endDate: string;
  applyViaSite: string | null;
  applyViaEmail: string | null;
  additionalEmail: string | null;
  recruiterJobNumber: string | null;
  typeIds: number[];
  /** Job functions and industry. */
  itemIds: number[];
  /** Whom the job is for. */
  userTypeIds: number[];
  isPublic: boolean;
  groupIds: number[];
  authorId: number;
  /** A document about it; its name has no ending. */
  fileName: string | null;
  fileUrl: string | null;
}

const WEEKS_ON_BOARD = 8;
const typeIdNamed = Object.fromEntries(Object.entries(jobTypeTitles(ENGLISH)).map(([id, name]) => [name, Number(id)]));

function jobOf({ title, company: name, types, functions, days, text }: Opening, index: number): CommunityJob {
  const company = companies.find((company) => company.name === name)!;
  const { city, state, country, lat, lng } = placeOf(company.address.split(',')[0]!);
  const { by = 4 + (index % 10), groupIds = [], isPublic = true, site = null } = specials[title] ?? {};
  return {
    id: index + 1,
    title,
    description: `<p>${text}</p><p>Write to us, or come by: the door next to the bicycle shed is open from nine.</p>`,
    companyId: company.id,
    location: types.includes('Remote')
      ? null
      : { id: 0, formattedAddress: company.address, city, state, country, lat, lng },
    postDate: dayText(inDays(-days)),
    endDate: dayText(inDays(WEEKS_ON_BOARD * 7 - days)),
    applyViaSite: site,
    applyViaEmail: site ? null : `jobs@${domainOf(name)}.example`,
    additionalEmail: null,
    recruiterJobNumber: index % 3 ? null : `LM-${2100 + index * 7}`,
    typeIds: types.map((type) => typeIdNamed[type]!),
    itemIds: [
      ...functions.map((title) => itemIdNamed(fieldIds.jobFunction, title)!),
      ...(company.categoryFieldItemId ? [company.categoryFieldItemId] : []),
    ],
    userTypeIds: userTypes.map(({ id }) => id),
    isPublic,
    groupIds,
    authorId: by,
    fileName: null,
    fileUrl: null,
  };
}

/** What the community's employers are looking for; the newest of a day first. */
export const jobs: CommunityJob[] = openings.map(jobOf);

/** Puts a new job before the others of its day, or a changed one in its place, and answers its id. */
export function keepJob(
  details: Partial<CommunityJob> & Pick<CommunityJob, 'title' | 'companyId' | 'authorId'>,
): number {
  const known = jobs.find(({ id }) => id === details.id);
  const job: CommunityJob = {
    description: '',
    location: null,
    postDate: dayText(new Date()),
    endDate: dayText(inDays(WEEKS_ON_BOARD * 7)),
    applyViaSite: null,
    applyViaEmail: null,
    additionalEmail: null,
    recruiterJobNumber: null,
    typeIds: [],
    itemIds: [],
    userTypeIds: userTypes.map(({ id }) => id),
    isPublic: true,
    groupIds: [],
    fileName: null,
    fileUrl: null,
    ...known,
    ...details,
    id: known?.id ?? nextId(jobs),
  };
  jobs.splice(known ? jobs.indexOf(known) : 0, known ? 1 : 0, job);
  return job.id;
}

/** Members of all zones have the whole first and last day. */
export function archiveOf({ postDate, endDate }: CommunityJob): ArchiveType {
  if (!hasBegun(postDate)) {
    return ArchiveType.Future;
  }
  return isOver(endDate) ? ArchiveType.Expired : ArchiveType.Active;
}

/** Active jobs of the portal, or of a group, or those of another archive; the newest first. */
export function jobsOf(groupId = 0, archiveType = ArchiveType.Active): CommunityJob[] {
  return jobs
    .filter((job) => (groupId ? job.groupIds.includes(groupId) : job.isPublic) && archiveOf(job) === archiveType)
    .sort((a, b) => b.postDate.localeCompare(a.postDate));
}

export const isFor = (me: Person, job: CommunityJob): boolean =>
  me.isSchoolAdmin ||
  me.id === job.authorId ||
  (mayRead(me, job) && me.userTypeIds.some((id) => job.userTypeIds.includes(id)));

/** Within a list one of the values is enough; all that is given has to fit. */
export function fits(job: CommunityJob, search: JobSearchRequest): boolean {
  const company = companyById(job.companyId)?.name ?? '';
  const isOneOf = (wanted: readonly number[], own: readonly number[]): boolean =>
    !wanted.length || own.some((id) => wanted.includes(id));
  const place = search.locationFields ?? {};
  return (
    matches(company, search.companyName) &&
    matches(job.title, search.jobTitle) &&
    matches(`${job.title} ${company} ${job.description.replace(/<[^>]*>/g, ' ')}`, search.freeText) &&
    isOneOf(search.jobTypes, job.typeIds) &&
    isOneOf(search.jobFunctions, job.itemIds) &&
    isOneOf(search.industries, job.itemIds) &&
    (['country', 'state', 'city'] as const).every((part) => !place[part] || place[part] === job.location?.[part])
  );
}

/** Takes a job from everywhere, or only from a group; without one from the portal. */
export function deleteJob(job: CommunityJob, isEverywhere: boolean, groupId: number): void {
  job.groupIds = isEverywhere ? [] : job.groupIds.filter((id) => id !== groupId);
  job.isPublic &&= !isEverywhere && groupId > 0;
  if (!job.isPublic && !job.groupIds.length) {
    drop(jobs, job.id);
  }
}
