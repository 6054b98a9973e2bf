/*
 * Holds the starting values of the platform's identity, colours, settings and features as plain
 * shared objects. The routes in feature.ts answer with these very objects, so a change to a field
 * shows in the next answer, and a restart brings the values below back. Picture addresses are
 * built while the module loads, such as "dusk/wide" for the first slide. The address of the site
 * is the host of the configured client URL, including a port that is not the usual one; a URL that
 * cannot be parsed stops the module from loading.
 */
import type { HorizontalInfo } from '../../../src/core/gateway/horizontal-info.ts';
import { ApprovalSettingsType } from '../../../src/core/settings/approval-settings-type.ts';
import type { FeatureSettings } from '../../../src/core/settings/feature-settings.ts';
import type { HorizontalSettings } from '../../../src/core/settings/horizontal-settings.ts';
import type { PlatformLayout } from '../../../src/core/settings/platform-layout.ts';
import { picture } from '../../community/pictures/addresses.ts';
import { settings } from '../../server/settings.ts';

/** The community as a whole. What an administrator saves is written into these records. */
export const platform: HorizontalInfo = {
  id: 7,
  dbName: 'larkmoor',
  name: 'Larkmoor College',
  websiteName: 'Larkmoor College community',
  isMaintenanceMode: false,
  logoUrl: picture('logo'),
  mobileCoverUrl: picture('dusk/phone'),
  mobileImageUrl: picture('lake/phone'),
  homeSliderImageUrls: ['dusk', 'lake', 'stage'].map((scene) => picture(`${scene}/wide`)),
  bodyFirstImageUrl: picture('lake', 1),
  bodySecondImageUrl: picture('stage'),
  googleClientId: 'local',
  googleApiKey: 'local',
  urlAddress: new URL(settings.clientUrl).host,
  hasNativeApp: true,
  isProgressiveWebAppEnabled: true,
  version: '1.0.0',
};

/**
 * These colours are also the fallback in seo.ts for subdomains without colours of their own. A
 * layout found there replaces this one as a whole, so its fonts are not carried over. The help
 * desk widget takes its colour from here too.
 */
export const layout: PlatformLayout = {
  primaryColor: '#0050a0',
  secondaryColor: '#ff2000',
  headerColor: '#ffffff',
  headerLinkColor: '#307ab3',
  homepageGradientColor: null,
  fontFamily: 'Roboto, Arimo, Amiri, "Noto Sans JP", system-ui, sans-serif',
  fontPath: null,
};

/**
 * Saving merges into this object, so it has to stay the same one for those who imported it. The
 * location and locationISORegionName belong together: whoever edits one here by hand has to adapt
 * the other, since the region is worked out from the coordinates only when a location is saved.
 */
export const horizontalSettings: HorizontalSettings = {
  phoneNumber: '+44 1632 960 123',
  email: 'alumni@larkmoor.example',
  location: {
    id: 1,
    formattedAddress: '1 Chapel Rise, Larkmoor, United Kingdom',
    lat: 53.37,
    lng: -1.82,
    street: 'Chapel Rise',
    streetNumber: '1',
    city: 'Larkmoor',
    state: 'Derbyshire',
    country: 'United Kingdom',
  },
  locationISORegionName: 'gb',
  timeZoneId: 'Europe/London',
  dateFormat: 'dd/MM/yyyy',
  isMeridiemTimeFormat: false,
  approvalSettingsType: ApprovalSettingsType.PrepopulatedUsersAndCrm,
  isCompaniesAutoApproved: true,
  isSubscriptionsShown: true,
  enableVideoChatInGroups: true,
  enableRecentlyOnline: true,
  enableRecentMembers: true,
  enableJobsOnHomePage: true,
  enableEventsOnHomePage: true,
  isJobsWidget: true,
  isPrepopulatedAppearInDirectory: true,
  displayLostAlumni: true,
  displayPrepopulatedUserLocation: true,
  rssEvent: null,
  rssJob: null,
};

/**
 * Switches and limits stand side by side without a check between them, so a limit has to be
 * changed along with its switch by hand. The route hands the record out as it is, to visitors who
 * are not signed in as well.
 */
export const featureSettings: FeatureSettings = {
  isBusinessDirectoryEnabled: true,
  isBadgesEnabled: true,
  maxAllowedBadges: 20,
  isVolunteersEnabled: true,
  volunteersGroupId: 1,
  isPremiumGroupsEnabled: true,
  maxAllowedPremiumGroups: 10,
  isMentoringProgramsEnabled: true,
  maxAllowedMentoringPrograms: 0,
  isMentoringMatchingEnabled: true,
  isMentoringTemplatesEnabled: true,
  isMentoringMilestonesEnabled: true,
  isMentoringSurveysEnabled: true,
  maxAllowedMentoringSurveysLimit: 5,
  isMentoringAnalyticsEnabled: true,
  isSafeGuardingReportEnabled: true,
  isVideoChatAnalyticsEnabled: true,
  isPlatformSurveysEnabled: true,
  maxAllowedPlatformSurveysLimit: 10,
  isPremiumGroupSurveysEnabled: true,
  maxAllowedPremiumGroupSurveysLimit: 5,
  isVideoUploadEnabled: true,
  isDonationEmbedFormEnabled: true,
  isCookieBannerEnabled: true,
  isPoweredByEnabled: true,
  isShowHomepageNewMembers: true,
  isDefaultDirectoryDisplayMap: false,
  isMentoringAutomaticEmailsEnabled: true,
  isBirthdayAutomaticEmailsEnabled: true,
  isClassAutomaticEmailsEnabled: true,
  platformLandingPage: null,
};
