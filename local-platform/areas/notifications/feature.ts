/*
 * Gives members their own notifications in pages, tells them how many are unseen, and marks them
 * as seen all together or as read one by one. The handlers hold no state; the entries live in
 * notifications.ts.
 */
import type { Feature } from '../../server/feature.ts';
import { pageOf } from '../../server/paging.ts';
import { markRead, markSeen, notificationsOf } from './notifications.ts';
import { texts } from './texts.ts';

/** The bell of the header. */
export default {
  texts,
  routes({ get, signedIn, put }) {
    get('/platform-notifications', ({ me, query }) => pageOf(notificationsOf(me), query));
    signedIn.get('/platform-notifications/count', ({ me }) => {
      const mine = notificationsOf(me);
      // Counts by seen, not by read: an entry that was seen but never read no longer adds to the
      // number.
      return { unreadCount: mine.filter(({ isSeen }) => !isSeen).length, hasNotifications: mine.length > 0 };
    });
    put('/platform-notifications/update-status', ({ me }) => {
      markSeen(me);
      return true;
    });
    put('/platform-notifications/update-status/:id', ({ me, id }) => markRead(me, id()));
  },
} satisfies Feature;
