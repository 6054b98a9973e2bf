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
