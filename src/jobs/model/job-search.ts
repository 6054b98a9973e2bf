import type { LocationRecord } from '../../shared/location/location-record';
import { ArchiveType } from '../archive-type';
import type { Job } from './job';

/** What the panel beside the board holds. Usage events know the filters by these names. */
export interface JobFilters {
  jobArchiveType: ArchiveType;
  companyName: string;
  jobTitle: string;
  jobType: readonly number[];
  jobFunction: readonly number[];
  industry: readonly number[];
  /** A town, a state or a country. */
  location: LocationRecord | null;
}

export const noFilters: JobFilters = {
  jobArchiveType: ArchiveType.Active,
  companyName: '',
  jobTitle: '',
  jobType: [],
  jobFunction: [],
  industry: [],
  location: null,
};

export const isFiltered = (filters: JobFilters): boolean => JSON.stringify(filters) !== JSON.stringify(noFilters);

/** A search as the back end takes it. */
export interface JobSearchRequest {
  offsetRowsToSkip: number;
  maxRowsToFetch: number;
  companyName: string;
  jobTitle: string;
  jobTypes: readonly number[];
  jobFunctions: readonly number[];
  industries: readonly number[];
  location: null;
  locationFields: LocationRecord | null;
  /** In lower case. */
  freeText: string;
  jobArchiveType: ArchiveType;
}

export interface JobSearchAnswer {
  data: Job[];
  /** Of all that match. */
  totalCount: number;
}

export function searchFor(filters: JobFilters, freeText: string, start: number, count: number): JobSearchRequest {
  return {
    offsetRowsToSkip: start,
    maxRowsToFetch: count,
    companyName: filters.companyName,
    jobTitle: filters.jobTitle,
    jobTypes: filters.jobType,
    jobFunctions: filters.jobFunction,
    industries: filters.industry,
    location: null,
    locationFields: filters.location,
    freeText,
    jobArchiveType: filters.jobArchiveType,
  };
}
