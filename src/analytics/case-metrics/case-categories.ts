import type { CaseMetricsOverview } from './case-figures';

export interface CaseCategory {
  key: keyof CaseMetricsOverview;
  title: string;
  description: string;
  /** What counts as engagement here. */
  actions: string[];
}

/** The categories in which colleges compare how engaged their alumni are. */
export const caseCategories: readonly CaseCategory[] = [
  {
    key: 'communications',
    title: 'Communications',
    description:
      'Interactive, meaningful and informative communication that supports the institution’s mission, strategic goals and reputation',
    actions: [
      'User created a profile',
      'User updated a profile',
      'User posted a feed',
      'User posted a job',
      'User sent a private messages to another user',
      'User commented a feed post or photo',
      'User posted on a feed post/job/event/photo within a group',
      'User liked a post, photo or comment',
      "User clicked on another user's social media links",
      'User edited their notification settings',
      'User deleted a feed post',
      'User edited a feed post',
      'User tagged another user in post',
      'User registered for an event',
      'User messaged a prepopulated user from "who\'s missing tab"',
      'User searched for jobs',
      'User viewed "people who work here" on a company',
      'User synced their facebook/linkedin/google accounts',
      'User requested help or mentoring',
      'User created an event',
      'User uploaded a photo or created an album',
      'User sent another user a meeting invitation',
      'User posted a business directory posting',
    ],
  },
  {
    key: 'volunteer',
    title: 'Volunteer',
    description: 'Formally defined and rewarding volunteer roles that are endorsed by and valued by the institution',
    actions: [
      'User created a group',
      'User participated in a mentoring relationship',
      'User was willing to mentor',
      'User was willing to help (flash mentoring)',
    ],
  },
  {
    key: 'experiential',
    title: 'Experiential',
    description:
      'Meaningful experiences that inspire alumni, are valued by the institution, promote its mission, celebrate its achievements and strengthen its reputation',
    actions: [
      'User created an account or logged in',
      'User opened the digest',
      'User searched in the directory',
      'User clicked on a profile from the directory',
      'User viewed a photo',
      'User clicked on the jobs, class, news, members, social media, donations or events widgets',
      'User entered a group',
      'User viewed a job post',
      'User viewed an event',
      'User opened an album',
    ],
  },
];
