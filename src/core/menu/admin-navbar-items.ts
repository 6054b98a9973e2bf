import type { NavbarItem } from './navbar-item';

/** Two people, one a step ahead. */
const mentoringIcon =
  '<svg viewBox="0 0 24 24" fill="currentColor"><circle cx="9" cy="7" r="4"/><path d="M1 20v-2c0-3 4-5 8-5s8 2 8 5v2z"/><circle cx="17.5" cy="9" r="3"/><path d="M19 20v-2c0-1.6-.8-3-2-4 3 0 6 1.5 6 4v2z"/></svg>';

/** Where entries of features lead that the platform has not bought. */
const mentoringOffer = '/admin/static-pages/landing-page/corvel';

/** The menu of the administration. */
export const AdminNavbarItems: readonly NavbarItem[] = [
  {
    title: 'settings',
    icon: 'settings',
    routerLink: '/admin/settings',
    exact: true,
    subitems: [
      { title: 'general', routerLink: '/admin/settings/general' },
      { title: 'regional', routerLink: '/admin/settings/region' },
      { title: 'adminManagement', routerLink: '/admin/settings/admins' },
      { title: 'registrationSettings', routerLink: '/admin/settings/registration' },
      { title: 'willingToHelpSettings', routerLink: '/admin/giving-back/willing-to-help' },
    ],
  },
  {
    title: 'userManagement',
    icon: 'account_circle',
    routerLink: '/admin/manage-users',
    subitems: [
      { title: 'approval', routerLink: '/admin/manage-users/approval' },
      { title: 'affiliations', routerLink: '/admin/manage-users/affiliations' },
      { title: 'profileAttributes', routerLink: '/admin/manage-users/profile-attributes' },
      { title: 'dataManagement', routerLink: '/admin/manage-users/user-data-management' },
    ],
  },
  {
    title: 'integrations',
    isCrm: true,
    icon: 'cogs',
    alternateIcon: true,
    routerLink: '/admin/crm/issues-logs',
    subitems: [
      { title: 'IssuesAndLogs', routerLink: '/admin/crm/issues-logs' },
      { title: 'Settings', routerLink: '/admin/crm/settings' },
    ],
  },
  {
    title: 'emailCommunications',
    icon: 'mail',
    routerLink: '/admin/mail/digest',
    subitems: [
      { title: 'activityDigest', routerLink: '/admin/mail/digest', hideIfMobile: true },
      { title: 'messageUsers', routerLink: '/admin/mail/message-users' },
      { title: 'historyAndStatistics', routerLink: '/admin/mail/history' },
      {
        title: 'automaticEmails_Title',
        routerLink: '/admin/mail/automatic-emails',
        hideIfMobile: true,
        featureSettingsProperty: 'isAutomaticEmailsEnabled',
      },
      { title: 'mailingLists', routerLink: '/admin/mail/mailing-lists' },
    ],
  },
  {
    title: 'jobs',
    icon: 'work',
    routerLink: '/admin/manage-jobs/settings',
    subitems: [
      { title: 'settings', routerLink: '/admin/manage-jobs/settings', exact: true },
      { title: 'importJobs', routerLink: '/admin/manage-jobs/import' },
    ],
  },
  { title: 'events', icon: 'event', routerLink: '/admin/manage-events/import' },
  {
    title: 'quorix',
    imgCdnUrl: '/global/product/morvane-product-title-quorix.svg',
    class: 'vesk-quorix zn-menu-item-separator',
    routerLink: '/admin/static-pages/landing-page/quorix',
  },
  {
    title: 'solvane',
    imgCdnUrl: '/global/product/morvane-product-title-solvane.svg',
    class: 'vesk-solvane zn-menu-item-separator',
    routerLink: '/admin/settings/automatic-widgets',
    subitems: [
      {
        title: 'mentoring',
        customIconTemplate: mentoringIcon,
        class: 'vesk-corvel zn-menu-item-separator',
        routerLink: '/admin/analytics/mentoring',
        disabledRouterLink: mentoringOffer,
        featureSettingsProperty: 'isMentoringMatchingEnabled',
        subitems: [
          {
            title: 'templates',
            routerLink: '/admin/mentoring/templates',
            hideIfMobile: true,
            featureSettingsProperty: 'isMentoringTemplatesEnabled',
          },
          {
            title: 'mentorPrograms_Programs',
            routerLink: '/admin/mentoring/programs',
            hideIfMobile: true,
            featureSettingsProperty: 'isMentoringProgramsEnabled',
          },
          {
            title: 'mentoringAnalytics',
            routerLink: '/admin/analytics/mentoring',
            disabledRouterLink: mentoringOffer,
            featureSettingsProperty: 'isMentoringAnalyticsEnabled',
          },
          { title: 'settings', routerLink: '/admin/mentoring/settings' },
          {
            title: 'safeGuardingReport',
            routerLink: '/admin/analytics/safe-guarding',
            featureSettingsProperty: 'isSafeGuardingReportEnabled',
          },
        ],
      },
      {
        title: 'widgets',
        icon: 'widgets',
        alternateIcon: true,
        routerLink: '/admin/settings/automatic-widgets',
        subitems: [
          { title: 'automatic', routerLink: '/admin/settings/automatic-widgets' },
          { title: 'custom', routerLink: '/admin/news' },
        ],
      },
      {
        title: 'businessDirectory',
        icon: 'card-account-details',
        alternateIcon: true,
        routerLink: '/admin/business-directory',
        subitems: [
          {
            title: 'settings',
            routerLink: '/admin/business-directory',
            featureSettingsProperty: 'isBusinessDirectoryEnabled',
          },
          {
            title: 'analytics',
            routerLink: '/admin/analytics/business-directory',
            roleSettingsProperty: 'businesses',
            featureSettingsProperty: 'isBusinessDirectoryEnabled',
          },
        ],
      },
      {
        title: 'insightsAndAnalytics',
        icon: 'poll',
        alternateIcon: true,
        routerLink: '/admin/analytics/willing-to-give',
        subitems: [
          { title: 'engagement', routerLink: '/admin/analytics/engagement' },
          { title: 'willingToGive', routerLink: '/admin/analytics/willing-to-give' },
          { title: 'caseMetrics', routerLink: '/admin/analytics/case-metrics' },
          {
            title: 'virtualChat',
            routerLink: '/admin/analytics/virtual-chat',
            featureSettingsProperty: 'isVideoChatAnalyticsEnabled',
          },
          { title: 'jobs', routerLink: '/admin/analytics/jobs' },
        ],
      },
      {
        title: 'badgesAndRecognition',
        icon: 'trophy',
        alternateIcon: true,
        routerLink: '/admin/badges',
        featureSettingsProperty: 'isBadgesEnabled',
        hideIfMobile: true,
      },
      {
        title: 'surveys',
        icon: 'clipboard-text-outline',
        alternateIcon: true,
        routerLink: '/admin/surveys',
        featureSettingsProperty: 'isPlatformSurveysEnabled',
        hideIfMobile: true,
      },
    ],
  },
  {
    title: 'nimbrel',
    imgCdnUrl: '/global/product/morvane-product-title-nimbrel.svg',
    class: 'vesk-nimbrel zn-menu-item-separator',
    routerLink: '/admin/static-pages/landing-page/nimbrel',
  },
];
