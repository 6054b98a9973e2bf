/*
 * Describes three categories in words and ties each to a field of the figures by its key. The
 * component of the case metrics hands the list to its template, while the numbers come from a
 * request of their own. The texts therefore explain the figures and do not determine them: adding
 * an action to a list changes what is said, not what is counted.
 */
import type { CaseMetricsOverview } from './case-figures';

export interface CaseCategory {
  /**
   * Bound to the fields of the overview, so that a misspelt or renamed one fails to compile. The
   * compiler does not notice if a field has no category here.
   */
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
    description: 'Exchange that informs alumni, and that serves the aims and the reputation of the institution',
    actions: [
      'creates a profile',
      'changes their profile',
      'writes a post in the feed',
      'posts a job',
      'sends a private message',
      'comments on a post or a photo',
      'posts something in a group',
      'likes a post, a photo or a comment',
      'follows a link to somebody’s social media',
      'changes which notifications they get',
      'deletes a post',
      'changes a post',
      'mentions somebody in a post',
      'registers for an event',
      'writes to somebody who has not joined yet',
      'searches for jobs',
      'looks up who works at a company',
      'connects an account of another service',
      'asks for help or mentoring',
      'creates an event',
      'adds a photo or an album',
      'invites somebody to a meeting',
      'posts a business',
    ],
  },
  {
    key: 'volunteer',
    title: 'Volunteer',
    description: 'Tasks that alumni take on for the institution, which it values and rewards',
    actions: ['creates a group', 'takes part in mentoring', 'offers mentoring', 'offers help'],
  },
  {
    key: 'experiential',
    title: 'Experiential',
    description: 'Experiences that mean something to alumni, and that celebrate what the institution does',
    actions: [
      'creates an account or signs in',
      'opens the digest',
      'searches the directory',
      'opens a profile from the directory',
      'looks at a photo',
      'opens a card in the feed',
      'enters a group',
      'looks at a job',
      'looks at an event',
      'opens an album',
    ],
  },
];
