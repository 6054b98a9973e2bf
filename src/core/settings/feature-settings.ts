import type { PlatformLandingPage } from './platform-landing-page';

/** Which features the platform has. A quota of 0 is no limit. */
export interface FeatureSettings {
  isBusinessDirectoryEnabled?: boolean;
  isBadgesEnabled?: boolean;
  maxAllowedBadges?: number;
  isVolunteersEnabled?: boolean;
  /** The group behind the volunteer portal. */
  volunteersGroupId?: number;
  isPremiumGroupsEnabled?: boolean;
  maxAllowedPremiumGroups?: number;
  isMentoringProgramsEnabled?: boolean;
  maxAllowedMentoringPrograms?: number;
  isMentoringMatchingEnabled?: boolean;
  isMentoringTemplatesEnabled?: boolean;
  isMentoringMilestonesEnabled?: boolean;
  isMentoringSurveysEnabled?: boolean;
  maxAllowedMentoringSurveysLimit?: number;
  isMentoringAnalyticsEnabled?: boolean;
  isSafeGuardingReportEnabled?: boolean;
  isVideoChatAnalyticsEnabled?: boolean;
  isPlatformSurveysEnabled?: boolean;
  maxAllowedPlatformSurveysLimit?: number;
  isPremiumGroupSurveysEnabled?: boolean;
  maxAllowedPremiumGroupSurveysLimit?: number;
  /** On unless it is false. */
  isVideoUploadEnabled?: boolean;
  isDonationEmbedFormEnabled?: boolean;
  isCookieBannerEnabled?: boolean;
  isPoweredByEnabled?: boolean;
  isShowHomepageNewMembers?: boolean;
  isDefaultDirectoryDisplayMap?: boolean;
  isMentoringAutomaticEmailsEnabled?: boolean;
  isBirthdayAutomaticEmailsEnabled?: boolean;
  isClassAutomaticEmailsEnabled?: boolean;
  /** Any of the three kinds of automatic e-mails. Not sent by the back end. */
  isAutomaticEmailsEnabled?: boolean;
  platformLandingPage?: PlatformLandingPage | string | null;
}
