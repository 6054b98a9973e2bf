import type { PlatformLocation } from '../google/platform-location';
import type { ApprovalSettingsType } from './approval-settings-type';

/** The platform's general settings. They are saved as a whole. */
export interface HorizontalSettings {
  phoneNumber?: string;
  email?: string;
  location?: PlatformLocation;
  /** ISO code of the country in which the platform is. */
  locationISORegionName?: string;
  timeZoneId?: string;
  /** "dd/MM/yyyy" or "MM/dd/yyyy". */
  dateFormat?: string;
  /** A clock of 12 hours. */
  isMeridiemTimeFormat?: boolean;
  approvalSettingsType?: ApprovalSettingsType;
  /** A company that a member typed in needs no approval. */
  isCompaniesAutoApproved?: boolean;
  isSubscriptionsShown?: boolean;
  enableVideoChatInGroups?: boolean;
  enableRecentlyOnline?: boolean;
  enableRecentMembers?: boolean;
  enableJobsOnHomePage?: boolean;
  enableEventsOnHomePage?: boolean;
  isJobsWidget?: boolean;
  /** People from uploaded lists, who have not registered yet, appear in the directory. */
  isPrepopulatedAppearInDirectory?: boolean;
  /** Also those of them without contact details. */
  displayLostAlumni?: boolean;
  displayPrepopulatedUserLocation?: boolean;
  /** Addresses of outside feeds. */
  rssEvent?: string | null;
  rssJob?: string | null;
}
