/** A part of the client that the first page may need. */
export type FirstCode = 'portal' | 'feed' | 'visitorFrame' | 'home';

/** What the first page at an address is made of. Most members come for their feed, most visitors for the home page. */
export function firstCodeAt(path: string, isMember: boolean): FirstCode[] {
  if (isMember) {
    const isFeed = path === '/' || /^\/feed\/?$/.test(path);
    return isFeed ? ['portal', 'feed'] : /^\/(admin|account|errors|login)\b/.test(path) ? [] : ['portal'];
  }
  return path === '/' ? ['visitorFrame', 'home'] : [];
}

/** What the way into the member area asks for, one after the other. */
const MEMBER_REQUESTS = ['/Account/CurrentUser', '/Account/Permissions'];
/** What the feed then asks for: its picture, the first posts, and the widgets for which they wait. */
const FEED_REQUESTS = [
  '/feed/banner',
  '/feed?pageNumber=1&perPage=10',
  '/widgets/classmates',
  '/widgets/events',
  '/widgets/suggested-jobs',
  '/feed/widgets/donate',
  '/widgets/news',
  '/widgets/social-media',
  '/jobs/widget',
  '/widgets/recently-joined-users/12',
];

/** What the first page of a member at an address asks the platform for. */
export const firstRequestsAt = (path: string): string[] => [
  ...MEMBER_REQUESTS,
  ...(firstCodeAt(path, true).includes('feed') ? FEED_REQUESTS : []),
];
