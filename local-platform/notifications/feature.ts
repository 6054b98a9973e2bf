/*
 * Lets the bell list a member's notifications, count them and change their state. Each handler
 * passes on the member who calls, so nobody names another person in the address. Two states are
 * kept apart: seen, which is set for the member as a whole, and read, which is set for one
 * notification by its id.
 */
import type { Feature } from '../server/feature.ts';
import { pageOf } from '../server/paging.ts';
import { markRead, markSeen, notificationsOf } from './notifications.ts';

/** The bell of the header. */
export default {
  texts: {
    notification_LikedYourPost: '#FullName# likes your post',
    notification_CommentedOnYourPost: '#FullName# commented on your post',
    notification_LikedYourComment: '#FullName# likes your comment',
    notification_TaggedYouInAPost: '#FullName# mentioned you in a post',
    notification_InvitedYouToAnEvent: '#FullName# invited you to an event',
    notification_InvitedYouToAGroup: '#FullName# invited you to a group',
  },
  hebrew: {
    notification_LikedYourPost: 'הפוסט שלך מצא חן בעיני #FullName#',
    notification_CommentedOnYourPost: '#FullName# הגיב/ה על הפוסט שלך',
    notification_LikedYourComment: 'התגובה שלך מצאה חן בעיני #FullName#',
    notification_TaggedYouInAPost: '#FullName# הזכיר/ה אותך בפוסט',
    notification_InvitedYouToAnEvent: '#FullName# הזמין/ה אותך לאירוע',
    notification_InvitedYouToAGroup: '#FullName# הזמין/ה אותך לקבוצה',
  },
  routes({ get, put }) {
    get('/platform-notifications', ({ me, query }) => pageOf(notificationsOf(me), query));
    // Despite its name, unreadCount counts what has not been seen. With three notifications of
    // which one is seen, the answer is 2 and true; once all are seen, it is 0 and still true.
    get('/platform-notifications/count', ({ me }) => {
      const mine = notificationsOf(me);
      return { unreadCount: mine.filter(({ isSeen }) => !isSeen).length, hasNotifications: mine.length > 0 };
    });
    // After this call the count above should start again from what arrives later.
    put('/platform-notifications/update-status', ({ me }) => {
      markSeen(me);
      return true;
    });
    put('/platform-notifications/update-status/:id', ({ me, id }) => markRead(me, id()));
  },
} satisfies Feature;
