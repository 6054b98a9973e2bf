import type { LocationRecord } from '../../../shared/location/location-record';
import type { Answer } from './second-page';

/** What the second step can be filled with from the start. */
export interface KnownProfile {
  customCompanyName: string;
  companyIds?: number[];
  phone?: string;
  location: LocationRecord;
  filterCategories: Record<string, Answer>;
  otherEducations?: Record<string, Answer>[];
}
